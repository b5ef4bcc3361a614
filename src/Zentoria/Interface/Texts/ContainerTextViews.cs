using System.Globalization;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Texts;

/// <summary>Shows the text of the container above.</summary>
public sealed class SimpleGameTextView : BasicText
{
    protected override void OnStart() => GetInParents<GameTextDataContainer>()!.Property.Subscribe(x => SetText(x?.ToString())).AddTo(this);
}

public sealed class StringReactiveTextView : BasicText
{
    protected override void OnStart() => GetInParents<ReactiveStringDataContainer>()!.Property.Subscribe(SetText).AddTo(this);
}

public sealed class IntTextView : BasicText
{
    protected override void OnStart() =>
        GetInParents<ReactiveIntDataContainer>()!.Property.Subscribe(x => SetText(x.ToString(CultureInfo.InvariantCulture))).AddTo(this);
}
