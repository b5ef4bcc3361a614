namespace Zentoria.Interface.Texts.FontFallback;

/// <summary>Keeps objects away until their letters can be drawn.</summary>
public sealed class ObjectsEnablerAccordingToFontLoaded : Component
{
    [Authored] List<SceneObject> _objects = [];

    protected override void OnStart() => OSFontsLoader.FontLoaded.Subscribe(Show).AddTo(this);

    public void Show(bool show)
    {
        foreach (var one in _objects) one.Active = show;
    }
}
