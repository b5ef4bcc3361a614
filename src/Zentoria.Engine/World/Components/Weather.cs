using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Components;

/// <summary>Rain, snow, petals or leaves all over the picture.</summary>
public sealed class Weather : Component
{
    [Authored] WeatherKind _kind = WeatherKind.Rain;

    WeatherItem? item;

    public WeatherKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            if (item is null) return;
            Hide();
            Show();
        }
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => Hide();

    void Show() => WorldSystem.Instance.View.Add(item = new WeatherItem(_kind));

    void Hide()
    {
        WorldSystem.Instance.View.Remove(item!);
        item = null;
    }
}
