using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Widgets;

/// <summary>Marks a field as right or wrong once something stands in it.</summary>
public abstract class FieldIntegrityImageView : BasicImage
{
    [Authored] Sprite? _okImage = null;
    [Authored] Sprite? _wrongImage = null;
    [Authored] Material? _okMaterial = null;
    [Authored] Material? _wrongMaterial = null;

    protected override void OnEnabled()
    {
        var (text, error) = FindField();
        error.CombineLatest(text, static (error, text) => (IsOk: string.IsNullOrEmpty(error), IsFilled: !string.IsNullOrEmpty(text)))
            .EndOfFrame().Subscribe(x => Mark(x.IsOk, x.IsFilled)).AddToEnabled(this);
    }

    /// <summary>The text of the field and what is wrong with it.</summary>
    protected abstract (ReadOnlyValue<string> Text, ReadOnlyValue<string> Error) FindField();

    protected virtual bool ShouldMark(bool isOk, bool isFilled) => isFilled;

    void Mark(bool isOk, bool isFilled)
    {
        SetEnable(ShouldMark(isOk, isFilled));
        SetSprite(isOk ? _okImage : _wrongImage);
        SetMaterial(isOk ? _okMaterial : _wrongMaterial);
    }
}
