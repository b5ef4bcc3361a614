using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Game.Places;
using Zentoria.Game.Stamps;

namespace Zentoria.Game.Progress;

/// <summary>The stamps of the chosen place. Of those that the player still has to find there is only a trace.</summary>
public sealed class SelectedLocationHankosView : Component
{
    const byte trace = 46;

    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;
    [Authored] HankoSavedDataHolder _savedData = null!;
    [Authored] Image[] _images = [];

    protected override void OnStart() => _selectedLocation.Property.Subscribe(RefreshView).AddTo(this);

    public void RefreshView(LocationData? location)
    {
        var hankos = location?.Hankos ?? [];
        for (var i = 0; i < _images.Length; i++)
        {
            _images[i].Object.Active = i < hankos.Length;
            if (i >= hankos.Length) continue;
            _images[i].Sprite = hankos[i].Image;
            _images[i].Color = SKColors.White.WithAlpha(_savedData.IsUnlocked(hankos[i]) ? byte.MaxValue : trace);
        }
    }
}
