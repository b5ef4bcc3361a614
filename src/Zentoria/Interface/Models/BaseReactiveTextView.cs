using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Models;

/// <summary>Shows one text of the model.</summary>
public abstract class BaseReactiveTextView<T> : BasicText where T : class
{
    [Authored] bool _listenOnEnable = false;
    [Authored] bool _disableIfEmpty = false;

    T? shown;

    protected abstract string? GetText(T model);

    protected override void OnEnabled()
    {
        if (_listenOnEnable) this.ListenToModelWhileEnabled<T>(Show);
    }

    protected override void OnStart()
    {
        if (!_listenOnEnable) this.ListenToModelChanges<T>(Show);
        // Models write their texts when they are asked for them.
        LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => Show(shown)).AddTo(this);
    }

    void Show(T? model)
    {
        shown = model;
        var text = model is null ? "" : GetText(model) ?? "";
        SetText(text);
        if (_disableIfEmpty) Object.Active = text != "";
    }
}

public sealed class TextView : BaseReactiveTextView<IText>
{
    protected override string? GetText(IText model) => model.Text;
}

public sealed class TitleTextView : BaseReactiveTextView<ITitle>
{
    protected override string? GetText(ITitle model) => model.Title;
}

public sealed class NameTextView : BaseReactiveTextView<IName>
{
    protected override string? GetText(IName model) => model.Name;
}

public sealed class DescriptionTextView : BaseReactiveTextView<IDescription>
{
    protected override string? GetText(IDescription model) => model.Description;
}

public sealed class HintTextView : BaseReactiveTextView<IHint>
{
    protected override string? GetText(IHint model) => model.Hint;
}

public sealed class EmailTextView : BaseReactiveTextView<IEmail>
{
    protected override string? GetText(IEmail model) => model.Email;
}

public sealed class DateTextView : BaseReactiveTextView<IDateText>
{
    protected override string? GetText(IDateText model) => model.DateText;
}

public sealed class DurationTextView : BaseReactiveTextView<IDurationText>
{
    protected override string? GetText(IDurationText model) => model.DurationText;
}

public sealed class RankTextView : BaseReactiveTextView<IRankText>
{
    protected override string? GetText(IRankText model) => model.RankText;
}

public sealed class ScoreTextView : BaseReactiveTextView<IScoreText>
{
    protected override string? GetText(IScoreText model) => model.ScoreText;
}
