using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>Leads characters to the displayers whose pictures the interface shows, and starts them being written.</summary>
[AssetPath("Singletons/JapaneseCharacterDrawer")]
public sealed class JapaneseCharacterDrawer : SingletonFromAsset<JapaneseCharacterDrawer>
{
    [Authored] GraphicsCharacterData _kanaStrokesData = null!;
    [Authored] GraphicsCharacterData _kanjiStrokesData = null!;
    [Authored] GraphicCharacterDataContainer[] _displayers = [];

    readonly Dictionary<CharacterTexture, GraphicCharacterDataContainer> dataDict = [];
    readonly Subject<(int Index, float SpeedMultiplier)> animate = new();
    readonly Subject<Unit> hide = new();

    public Observable<(int Index, float SpeedMultiplier)> AnimateObservable => animate;
    public Observable<Unit> HideObservable => hide;
    public bool IsHidden { get; private set; }

    public void DrawKana(string kana, CharacterTexture renderTexture, bool withAnimation) =>
        DrawCharacter(_kanaStrokesData.Get(kana), renderTexture, withAnimation);

    public void DrawKanji(string kanji, CharacterTexture renderTexture, bool withAnimation) =>
        DrawCharacter(_kanjiStrokesData.Get(kanji), renderTexture, withAnimation);

    public void DrawCharacter(JapaneseCharacter character, CharacterTexture renderTexture, bool withAnimation)
    {
        if (character is Kana) DrawKana(character, renderTexture, withAnimation);
        else DrawKanji(character, renderTexture, withAnimation);
    }

    public void DrawCharacter(CharacterStrokes? strokes, CharacterTexture renderTexture, bool withAnimation)
    {
        GetCorrespondingData(renderTexture).SetCharacter(strokes);
        if (withAnimation) Animate(0, 1);
    }

    /// <summary>As many strokes as the pictures of the kana have, 0 when there are none.</summary>
    public int CountStrokes(Kana kana) => kana.Value.Sum(x => _kanaStrokesData.Get(x.ToString())?.strokes.Length ?? 0);

    /// <summary>Empties every displayer.</summary>
    public void Reset()
    {
        foreach (var displayer in _displayers) displayer.SetCharacter(null);
    }

    public void Hide()
    {
        IsHidden = true;
        hide.OnNext(Unit.Default);
    }

    /// <summary>Index 0 writes the character from its beginning; each displayer starts the next one when it is done.</summary>
    public void Animate(int index, float speedMultiplier)
    {
        IsHidden = false;
        animate.OnNext((index, speedMultiplier));
    }

    public void ShowControlPoints(bool show)
    {
        foreach (var displayer in _displayers) displayer.ShowControlPoints(show);
    }

    public GraphicCharacterDataContainer GetCorrespondingData(CharacterTexture renderTexture)
    {
        if (dataDict.TryGetValue(renderTexture, out var known)) return known;
        return dataDict[renderTexture] = Array.Find(_displayers, x => x.GetInChildren<CharacterCamera>(includeInactive: true)?.Target == renderTexture)
            ?? throw new InvalidOperationException(
                $"No displayer of {Object.Name} draws the texture {renderTexture.Name}. Give the camera of one that target.");
    }
}
