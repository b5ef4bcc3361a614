using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Charts;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

/// <summary>The kana that a word brings, each in a place of its own.</summary>
public sealed class LessonNewKanaPanelView : WidgetWithContent
{
    [Authored] SceneObject? _noKanaContent = null;

    List<KanaDataContainer> kanaDataContainers = [];

    protected override void OnCreated() => kanaDataContainers = Object.GetAllInChildren<KanaDataContainer>(includeInactive: true);

    protected override void OnStart() => GetInParents<LessonNewKanaDataContainer>()!.NewKanaProperty.Subscribe(OnNewKanaDataChanged).AddTo(this);

    public void OnNewKanaDataChanged(List<Kana>? list)
    {
        ShowKanaPanel(list is { Count: > 0 });
        if (list is not { Count: > 0 }) return;
        for (var i = 0; i < kanaDataContainers.Count; i++)
        {
            kanaDataContainers[i].Object.Active = i < list.Count;
            if (i < list.Count) kanaDataContainers[i].SetValue(list[i]);
        }
    }

    public void ShowKanaPanel(bool show)
    {
        Show(show);
        _noKanaContent?.Active = !show;
    }
}

public sealed class LessonNewKanaText : BasicText
{
    const string newHiragana = "Lesson/NewHiragana";
    const string newKatakana = "Lesson/NewKatakana";

    protected override void OnStart() => GetInParents<LessonNewKanaDataContainer>()!.NewKanaProperty.Subscribe(x => SetText(GetTitle(x))).AddTo(this);

    static string GetTitle(List<Kana>? list)
    {
        if (list is not [var first, ..]) return "";
        return first.Value[0].IsHiragana()
            ? new LocalizedString(newHiragana).ToString().WithStyle(TextStyle.Hiragana)
            : new LocalizedString(newKatakana).ToString().WithStyle(TextStyle.Katakana);
    }
}

/// <summary>How a new sign sounds. Two of them have no sound of their own.</summary>
public sealed class LessonNewKanaSoundView : KanaRelatedText
{
    const string smallTsu = "Lesson/SmallTsu";
    const string longVowel = "Lesson/LongVowel";

    protected override string GetText(Kana kana) => kana.Value switch
    {
        "っ" or "ッ" => new LocalizedString(smallTsu),
        "ー" => new LocalizedString(longVowel),
        "を" => "o (wo)",
        // There is no room for two spellings below two letters.
        _ => (kana.IsComposedKana ? kana.GetRomanji() : kana.GetRomanjiText()) is not "" and var romaji ? romaji : AsSaid(kana.Value.GetRomanji()),
    };

    /// <summary>ティ is typed thi.</summary>
    static string AsSaid(string typed) => typed.Replace("th", "t").Replace("dh", "d");
}

/// <summary>Shows how the new kana are written, beginning with one of them.</summary>
public sealed class LessonOpenLessonKanaPopupButton : BasicButton
{
    [Authored] UIScreen _wordCalligraphyPopup = null!;
    [Authored] CalligraphyCharactersReactiveVariable _characterVariable = null!;
    [Authored] int _startIndex = 0;

    protected override void ClickAction()
    {
        _characterVariable.SetValue(
            CalligraphyCharactersWithIndex.FromKana(GetInParents<LessonNewKanaDataContainer>()!.NewKanaProperty.Value ?? [], _startIndex));
        _wordCalligraphyPopup.Open();
    }
}
