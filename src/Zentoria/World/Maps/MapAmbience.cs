using Zentoria.Engine.Audio;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Toolkit.Audio;

namespace Zentoria.World.Maps;

/// <summary>What is in the air of a place: the first of its sounds that belongs to scene, weather and hour.</summary>
[Requires(typeof(AudioSource))]
public sealed class MapAmbience : Component
{
    const double secondsBetweenLooks = 1;
    const double fade = 2;

    [Authored] Air[] _airs = [];

    readonly SerialDisposable looks = new();
    TileMap map = null!;
    Weather weather = null!;
    AudioSource source = null!;
    Air? current;

    /// <summary>As the story has it, also where the player wants no effects of light.</summary>
    bool IsNight => map.Hour is { } hour ? MapHour.IsDark(hour) : map.Scene.Hours.FirstOrDefault(x => map.IsNow(x.Limits))?.IsNight ?? false;

    protected override void OnCreated()
    {
        looks.AddTo(this);
        (map, weather, source) = (GetInParents<TileMap>()!, GetInParents<Weather>()!, Get<AudioSource>()!);
    }

    protected override void OnEnabled() => looks.Disposable = Later.Repeat(0, secondsBetweenLooks, Listen);

    protected override void OnDisabled()
    {
        looks.Disposable = null;
        current = null;
    }

    void Listen()
    {
        var air = Array.Find(_airs, x => x.IsHere(map.Scene.Name, weather.Kind, IsNight));
        if (air == current) return;
        current = air;
        if (air is null) source.FadeTo(null, 0, fade);
        else air.Sound.LoadAsync(clip =>
        {
            if (air != current) return;
            source.Volume = air.Sound.Volume;
            source.FadeTo(clip, 0, fade);
        });
    }

    public enum Time { Always, Day, Night }

    public sealed class Air
    {
        [Authored] public GameSound Sound = null!;
        /// <summary>Where it is heard; without any, in every scene with that weather.</summary>
        [Authored] public string[] Scenes = [];
        [Authored] public WeatherKind Weather = WeatherKind.Clear;
        [Authored] public Time At = Time.Always;

        public bool IsHere(string scene, WeatherKind weather, bool isNight) =>
            (Scenes.Length == 0 ? weather == Weather : Scenes.Contains(scene)) && (At == Time.Always || At == Time.Night == isNight);
    }
}
