using Zentoria.Engine.Canvas;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Charts;

/// <summary>Writes in the colour of the kana's script.</summary>
public sealed class KanaTextColorApplier : Component
{
    protected override void OnStart()
    {
        var text = Get<Text>()!;
        GetInParents<KanaDataContainer>()!.Property.Subscribe(x =>
        {
            if (x is not null) text.Color = x.GetScriptColor();
        }).AddTo(this);
    }
}
