using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Typewriter;

/// <summary>A sign that the page is complete and another one follows.</summary>
public sealed class NextStepIndicatorView : WidgetWithContent
{
    [Authored] TextTyper _typer = null!;

    protected override void OnStart()
    {
        Hide();
        _typer.OnStartTyping.Subscribe(_ => Hide()).AddTo(this);
        _typer.OnPageTyped.Subscribe(_ => Show(!_typer.IsLastPage)).AddTo(this);
    }
}

/// <summary>A way back, shown from the second page on.</summary>
public sealed class PreviousStepIndicatorView : WidgetWithContent
{
    [Authored] TextTyper _typer = null!;

    protected override void OnStart()
    {
        Hide();
        _typer.OnPageTyped.Subscribe(_ => Show(!_typer.IsFirstPage)).AddTo(this);
    }
}

public sealed class PreviousTyperStepButton : BasicButton
{
    [Authored] TextTyper _typer = null!;

    protected override void ClickAction() => _typer.ReturnToPreviousPage(withTyping: false);
}

/// <summary>Shows its content once the whole text is typed.</summary>
public sealed class WidgetDisplayerAfterTextIsTyped : WidgetWithContent
{
    [Authored] TextTyper _typer = null!;
    [Authored] bool _hideOnEnable = true;

    protected override void OnCreated()
    {
        _typer.OnStartTyping.Subscribe(_ => Hide()).AddTo(this);
        _typer.OnFullTextTyped.Subscribe(_ => Show(true)).AddTo(this);
    }

    protected override void OnEnabled()
    {
        if (_hideOnEnable) Hide();
    }
}
