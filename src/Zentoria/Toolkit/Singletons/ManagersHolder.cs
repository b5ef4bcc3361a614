namespace Zentoria.Toolkit.Singletons;

/// <summary>The object that carries the managers which live as long as the game.</summary>
public sealed class ManagersHolder : Singleton<ManagersHolder>;

/// <summary>Brings the managers into being in whichever scene comes first.</summary>
public sealed class ManagersHolderChecker : Component
{
    [Authored] Template? _managers = null;

    protected override void OnCreated()
    {
        if (ManagersHolder.Instance == null && _managers != null) SceneObject.Instantiate(_managers);
    }
}
