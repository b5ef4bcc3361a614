using Zentoria.Interface.Sound;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Maps;

namespace Zentoria.World.Plays;

/// <summary>A step that takes no time, so that a skipped one does the same.</summary>
public abstract class InstantAction : BaseAction
{
    public sealed override Observable<Unit> PerformAction(BaseAction? previousAction)
    {
        SkipAction();
        return Observable.Return(Unit.Default);
    }
}

public sealed class AppearAction(MapPeople people, string who, Vector2 at) : InstantAction
{
    public override void SkipAction() => people.Appear(who, at);
}

public sealed class LeaveAction(MapPeople people, string who) : InstantAction
{
    public override void SkipAction() => people.Leave(who);
}

public sealed class CompanyAction(MapCompanions companions, string who, bool isWith) : InstantAction
{
    public override void SkipAction() => companions.Set(who, isWith);
}

/// <summary>What no other step can say; some part of the game knows what it means.</summary>
public sealed class DeedAction(string deed) : InstantAction
{
    public override void SkipAction() => StoryStarts.Instance.Start(["do", deed]);
}

/// <param name="music">Nothing is silence.</param>
public sealed class PlayMusicAction(AssetReferenceAudio? music) : InstantAction
{
    public override void SkipAction()
    {
        if (music is null) GameMusicPlayer.Instance?.MuteCurrentMusic();
        else GameMusicPlayer.Instance?.PlayMusic(music, forceAddToStack: false);
    }
}
