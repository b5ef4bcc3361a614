using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>Names a kanji; a kana has other views.</summary>
public sealed class KanjiStrokeTitleView : WidgetWithContent
{
    [Authored] Text _title = null!;

    protected override void OnCreated() => GetInParents<JapaneseCharacterDataContainer>()!.Property.Subscribe(x =>
    {
        Show(x is Kanji);
        if (x is Kanji) _title.Value = x.Value;
    }).AddTo(this);
}

/// <summary>Shows its content while there is a character, and maybe something else while there is none.</summary>
public sealed class JapaneseCharacterStrokeInfoDisplayer : WidgetWithContent
{
    [Authored] SceneObject? _placeholder;

    protected override void OnCreated() =>
        GetInParents<JapaneseCharacterDataContainer>()!.Property.Subscribe(x => Show(x?.IsEmpty() == false)).AddTo(this);

    protected override void OnShow() => ShowPlaceholder(false);

    protected override void OnHide() => ShowPlaceholder(true);

    void ShowPlaceholder(bool show)
    {
        if (_placeholder != null) _placeholder.Active = show;
    }
}

/// <summary>Shows and hides the numbered points along the strokes. Where the toggle is not, other pictures of the same character go without them.</summary>
public sealed class GraphicCharacterControlPointsToggle : Component
{
    Toggle toggle = null!;
    JapaneseCharacterDrawer? drawer;

    protected override void OnCreated()
    {
        toggle = Get<Toggle>()!;
        drawer = JapaneseCharacterDrawer.Instance;
        toggle.Changed.Subscribe(x => drawer?.ShowControlPoints(x)).AddTo(this);
    }

    protected override void OnEnabled() => drawer?.ShowControlPoints(toggle.IsOn);

    protected override void OnDisabled() => drawer?.ShowControlPoints(false);
}
