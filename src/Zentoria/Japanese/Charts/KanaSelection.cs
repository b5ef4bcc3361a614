using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Charts;

/// <summary>Chooses the kana of its cell for everybody who follows the variable.</summary>
public sealed class KanaSelectionButton : BasicButton
{
    [Authored] KanaReactiveVariable _kana = null!;

    KanaDataContainer data = null!;

    protected override void OnCreated()
    {
        data = GetInParents<KanaDataContainer>()!;
        data.Property.Subscribe(x => Enable(x?.IsEmpty() == false)).AddTo(this);
    }

    protected override void ClickAction()
    {
        if (data.Value?.IsEmpty() == false) _kana.SetValue(data.Value);
    }
}

/// <summary>Marks the cell whose kana is chosen.</summary>
public sealed class KanaSelectedEffectView : WidgetWithContent
{
    [Authored] KanaReactiveVariable _kanaVariable = null!;

    protected override void OnCreated() => GetInParents<KanaDataContainer>()!.Property
        .CombineLatest(_kanaVariable.Property, static (own, chosen) => own is not null && own.Equals(chosen))
        .Subscribe(Show).AddTo(this);
}
