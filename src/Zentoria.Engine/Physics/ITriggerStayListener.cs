namespace Zentoria.Engine.Physics;

/// <summary>A component that also hears of each further physics step in which another collider stays in a trigger. Few want to.</summary>
public interface ITriggerStayListener
{
    void OnTriggerStay(Collider other);
}
