using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Online.Leaderboards;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames.Races;

/// <summary>The time so far, and how many rings are left behind.</summary>
public sealed class RaceProgressText : BasicText
{
    [Authored] TimeReactiveVariable _time = null!;

    protected override void OnFrame()
    {
        var rings = GetInParents<RaceRings>()!;
        SetText($"{LeaderboardData.FormatTimeInSecScore((int)_time.Value.TotalSeconds)}   {rings.Passed} / {rings.Count}");
    }
}

/// <summary>Tells the time at the end, and clears the course.</summary>
public sealed class RaceFinisher : TriggerableAction
{
    const float messageSeconds = 3;

    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] AppendColonTextFormatter _colon = null!;
    [Authored] TimeReactiveVariable _time = null!;
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] GameColor _color = null!;
    [Authored] Sprite _image = null!;
    [Authored] GameSound _sound = null!;

    public override void Trigger(SceneObject? source)
    {
        var time = _leaderboard.FormatScore((int)Math.Round(_time.Value.TotalSeconds, MidpointRounding.ToEven));
        MicroMessageManager.Instance?.Create(_microMessage)
            .SetText($"{_colon.AppendColon(_leaderboard.GetTitle)} {time}")
            .SetTextColor(_color.Color).SetImage(_image).SetSound(_sound).Show(messageSeconds);
        Object.Destroy();
    }
}
