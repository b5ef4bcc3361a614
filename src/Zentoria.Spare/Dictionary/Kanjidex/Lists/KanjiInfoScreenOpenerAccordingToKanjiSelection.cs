using Zentoria.Interface.Screens;

namespace Zentoria.Dictionary.Kanjidex.Lists;

/// <summary>Shows what is known about the chosen kanji on a screen of its own, which forgets it when it closes.</summary>
public sealed class KanjiInfoScreenOpenerAccordingToKanjiSelection : Component
{
    /// <summary>By then the screen has settled; opening it may close what stood in its place.</summary>
    const float settlingSeconds = .5f;

    [Authored] KanjiListDataContainer _listData = null!;
    [Authored] UIScreen _screen = null!;
    [Authored] KanjiModelReactiveDataContainer _kanjiModelData = null!;

    readonly SerialDisposable closing = new();

    protected override void OnStart()
    {
        closing.AddTo(this);
        _listData.SelectedElement.Subscribe(Show).AddTo(this);
    }

    void Show(KanjiModel? kanji)
    {
        closing.Disposable = null;
        if (kanji is null)
        {
            _screen.Close();
            return;
        }
        _screen.OpenWithReplace();
        _kanjiModelData.SetValue(kanji);
        closing.Disposable = Later.Seconds(settlingSeconds, () =>
            closing.Disposable = _screen.IsInStack.Changes.Take(1).Subscribe(_ => _kanjiModelData.SetValue(null)));
    }
}
