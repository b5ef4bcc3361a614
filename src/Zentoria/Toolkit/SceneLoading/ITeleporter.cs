namespace Zentoria.Toolkit.SceneLoading;

/// <summary>Takes an object to another place.</summary>
public interface ITeleporter
{
    bool CanBeTeleported(SceneObject target);

    void Teleport(SceneObject target);
}
