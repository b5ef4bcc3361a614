/*
 * Passes each kanji from the container above to the shared drawer, which draws it into the texture
 * of a child image.
 */
namespace Zentoria.Japanese.Strokes;

/// <summary>Shows how the kanji named by the container above is written.</summary>
public sealed class KanjiStrokeImageView : Component
{
    [Authored] bool _animateByDefault = true;

    CharacterTextureImage rawImage = null!;

    protected override void OnCreated()
    {
        // Must be found before the subscription, since OnKanjiChanged uses its texture.
        rawImage = GetInChildren<CharacterTextureImage>(includeInactive: true)!;
        GetInParents<ReactiveStringDataContainer>()!.Property.Subscribe(x =>
        {
            if (x is not null) OnKanjiChanged(x);
        }).AddTo(this);
    }

    public void OnKanjiChanged(string kanji)
    {
        if (JapaneseCharacterDrawer.Instance is not { } drawer) return;
        // The drawer is shared, so it is reset before each new kanji.
        drawer.Reset();
        drawer.DrawKanji(kanji, rawImage.Texture, _animateByDefault);
    }
}
