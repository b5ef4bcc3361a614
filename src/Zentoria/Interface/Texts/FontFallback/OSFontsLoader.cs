using System.Collections;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts.FontFallback;

public delegate void FontDelegate(FontData font);

/// <summary>Puts further fonts behind the game's own when the game starts.</summary>
public sealed class OSFontsLoader : Component
{
    static readonly AppLocal<ObservableValue<bool>> fontLoaded = new(static () => new ObservableValue<bool>());

    [Authored] List<FontData> _fonts = [];
    [Authored] bool _loadWhenCreated = true;

    public event FontDelegate? OnFontLoadSuccessEvent;
    public event FontDelegate? OnFontLoadFailedEvent;

    /// <summary>Whether all fonts have been tried, with or without success.</summary>
    public static ReadOnlyValue<bool> FontLoaded => fontLoaded.Value;

    protected override void OnCreated()
    {
        fontLoaded.Value.SetValue(false);
        if (_loadWhenCreated) StartRoutine(LoadRoutine());
    }

    /// <summary>Tries all fonts in order. A fault ends it: the fonts behind the faulty one are not tried.</summary>
    public async Task LoadFonts()
    {
        foreach (var font in _fonts)
        {
            if (await font.Load(Fonts.Instance.Game, null)) OnFontLoadSuccessEvent?.Invoke(font);
            else OnFontLoadFailedEvent?.Invoke(font);
        }
    }

    IEnumerator LoadRoutine()
    {
        // What a frame awaits goes on in frames; anything else would change the fonts under a text that is just being laid out.
        yield return null;
        var loading = LoadFonts();
        yield return Wait.Until(() => loading.IsCompleted);
        if (loading.Exception is { } fault) Log.Exception(fault.GetBaseException());
        fontLoaded.Value.SetValue(true);
    }
}
