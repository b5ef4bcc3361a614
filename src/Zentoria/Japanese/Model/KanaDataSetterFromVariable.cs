namespace Zentoria.Japanese.Model;

/// <summary>Shows the kana that screens share.</summary>
public sealed class KanaDataSetterFromVariable : Component
{
    [Authored] KanaReactiveVariable _kanaVariable = null!;
    [Authored] bool _forceOnEnable;

    JapaneseCharacterDataContainer data = null!;

    protected override void OnCreated()
    {
        data = Get<JapaneseCharacterDataContainer>()!;
        _kanaVariable.Property.Subscribe(x => data.SetValue(x)).AddTo(this);
    }

    /// <summary>So that an unchanged kana is drawn and said again each time.</summary>
    protected override void OnEnabled()
    {
        if (_forceOnEnable && _kanaVariable.Value is { } kana) data.SetValue(kana, forceNotify: true);
    }
}
