using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Platforms;

/// <summary>For those who sit at a desk: shows its content there and takes it away elsewhere.</summary>
public sealed class StandaloneAndNotSteamDeckObject : Component
{
    [Authored] bool _runtime = false;
    /// <summary>Nothing for the object itself.</summary>
    [Authored] SceneObject? _content = null;

    protected override void OnCreated()
    {
        if (!Utils.IsStandalone(_runtime) || Utils.IsSteamDeck) (_content ?? Object).DestroyNow();
        else if (_content != null) _content.Active = true;
    }
}
