using SkiaSharp;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Places;

/// <summary>Names a place when the player comes there for the first time, except where the journey begins.</summary>
public sealed class DiscoveredLocationFeedbackView : Component
{
    const float durationSec = 2.5f;

    /// <summary>How long the cover over a new scene needs to go.</summary>
    const double uncoverSec = .8;

    [Authored] GameText _text = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] LocationSaveDataHolder _savedData = null!;
    [Authored] LocationDataList _allLocations = null!;
    [Authored] Sprite? _icon = null;
    [Authored] GameSound? _sound = null;
    [Authored] SKColor _color = SKColors.Black;

    readonly SerialDisposable arrival = new();

    protected override void OnCreated()
    {
        arrival.AddTo(this);
        _savedData.OnLocationDiscovered.Where(_ => _savedData.Count > 1).Subscribe(AnnounceOnArrival).AddTo(this);
    }

    void AnnounceOnArrival(string key)
    {
        if (Array.Find(_allLocations.Value, x => x.Key == key) is not { } location) return;
        arrival.Disposable = Observable.EveryUpdate().Where(_ => IsSeen(location)).Take(1).DelayInSec(uncoverSec).Subscribe(_ => Announce(location));
    }

    /// <summary>Whether the player stands in the place: it counts as discovered as soon as the way there begins.</summary>
    static bool IsSeen(LocationData location) => SceneLoader.Instance is not { IsBusy: true }
        && location.GetRelatedScenes()!.Any(static x => x.Path == App.Current.Scenes.Active.Path);

    void Announce(LocationData location) => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(_text.ToString().Replace("#VALUE", location.GetLocationName(allowSuffix: true)))
        .SetTextColor(_color).SetImage(_icon).SetSound(_sound).GoFirst().Show(durationSec);
}
