using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Screens;

[Requires(typeof(Text))]
public sealed class ScreenRelatedTextBolder : Component
{
    [Authored] UIScreen _screen = null!;

    protected override void OnStart()
    {
        var text = Get<Text>()!;
        _screen.IsVisible.Subscribe(x => text.FontStyle = x ? FontStyles.Bold : FontStyles.Normal).AddTo(this);
    }
}
