namespace Zentoria.Interface.Texts;

/// <summary>Bold while the value of the container above is the wanted one.</summary>
public sealed class TextBolderAccordingToBoolData : BasicText
{
    [Authored] bool _enableAtTrue = false;

    protected override void OnStart() =>
        GetInParents<ReactiveBoolDataContainer>()!.Property.Subscribe(x => SetBold(x == _enableAtTrue)).AddTo(this);
}
