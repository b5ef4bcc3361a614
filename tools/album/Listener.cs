using Zentoria.Testing;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.Album;

/// <summary>A traveller who stops at the first thing that is said in Japanese.</summary>
sealed class Listener(TestGame game, Action look) : Traveller(game, Way.Keyboard)
{
    const double secondsUntilWritten = 7;

    bool hasHeard;

    protected override void Answer()
    {
        if (!hasHeard && game.IsShown && NPCDialogueManager.Instance is { IsDialogueRunning: true } talk
            && IsJapanese(talk.Get<GameTextDataContainer>()!.Value))
        {
            hasHeard = true;
            game.Seconds(secondsUntilWritten);
            look();
        }
        base.Answer();
    }

    static bool IsJapanese(GameText? text) => text is not null && Asset<GameTextDictionaryVariable>("japanese-texts/all").Contains(text.Key);
}
