using R3;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Ordering.Views;
using Zentoria.Exams.Views;
using Zentoria.Interface.Models;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Minigames;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.World.Interaction;

namespace Zentoria.Testing;

/// <summary>Plays the story with one kind of device and knows every answer from the game's own data.</summary>
public class Traveller
{
    const double patience = 150;
    /// <summary>Who answers before the answers can be read only meant to go on.</summary>
    const double secondsToRead = .9;
    const int longestMotion = 10, mostRepetitions = 30;

    protected readonly TestGame game;
    readonly Dictionary<DialogueAnswer, int> given = [];
    readonly Dictionary<string, int> repetitions = [];
    double lastNews;
    int offered;

    public Traveller(TestGame game, Way way)
    {
        this.game = game;
        Hands = new Hands(game, way) { Fidget = () => Feet!.Fidget() };
        Feet = new Feet(game, Hands, Attend);
        Watcher.Watch(game);
    }

    public Hands Hands { get; }
    public Feet Feet { get; }

    /// <summary>What to give where one may; anything without it.</summary>
    public string? Gift { get; set; }

    /// <summary>Everything done so far, for who wants to know how it came to this.</summary>
    public List<string> Diary { get; } = [];

    protected static UIScreenStack Stack => Asset<UIScreenStack>("screens/stack");
    static LessonDataContainer Lesson => LessonManager.Instance!.Get<LessonDataContainer>()!;
    static BattleDataContainer Battle => BattleManager.Instance!.Get<BattleDataContainer>()!;

    public bool IsAtEase => IsFree;

    protected bool IsFree =>
        game.App.Scenes.FindByTag("Player")?.Get<Interactor>() is { Enabled.Value: true } && Stack.IsEmpty && game.IsShown
            && !TutorialStatusData.Instance.IsTutorialRunning.Value;

    /// <summary>Talks to somebody or looks at something until what that leads to is over.</summary>
    public void TurnTo(string who)
    {
        Attend();
        if (who[0] == '@')
        {
            Note($"to the {who}");
            Feet.GoTo(who[1..]);
            Attend();
            return;
        }
        var thing = game.App.Scenes.FindComponents<IInteractable>().Find(x => x.Transform.Object.Name == who)
            ?? throw new InvalidOperationException(
                $"'{who}' is not in {game.App.Scenes.Active.Path}. There: {string.Join(", ", game.App.Scenes.FindComponents<IInteractable>().Select(x => x.Transform.Object.Name).Distinct())}");
        Note($"to {who}");
        var isMet = false;
        using var meeting = game.App.Scenes.FindByTag("Player")!.Get<Interactor>()!.OnInteractionStarted.Subscribe(x => isMet |= ReferenceEquals(x, thing));
        // Where clicks on it do not lead there, one clicks on the ground beside it first.
        for (var clicks = 0; ; clicks++)
        {
            Feet.GoTo(thing, () => isMet, near: clicks < 3 ? 8 : clicks < 6 ? 2 : 0);
            if (isMet) break;
            Hands.Interact(thing.Transform.Object);
            // Some things have moved on by then.
            for (var i = 0; i < 10 && IsFree; i++) game.Frames(3);
            Feet.Rest();
            if (!IsFree || game.App.Time.Time - lastNews > patience) break;
        }
        Attend();
    }

    /// <summary>Answers whatever the game asks until the player may do as he likes.</summary>
    public void Attend()
    {
        repetitions.Clear();
        lastNews = game.App.Time.Time;
        for (var quiet = 0; quiet < 3;)
        {
            if (!game.IsShown)
            {
                game.Until(() => game.IsShown);
                lastNews = game.App.Time.Time;
            }
            if (game.App.Time.Time - lastNews > patience)
                throw new TimeoutException(
                    $"In {game.App.Scenes.Active.Path} the game never comes back to the player; on top lies '{Stack.GetLast()?.Name}', and there plays: {string.Join("; ", game.App.Scenes.FindComponents<ActionSequenceStarter>().Where(static x => x.HasNoEffect()))}.\n{string.Join("\n", Diary.TakeLast(20))}");
            if (!IsFree)
            {
                quiet = 0;
                Answer();
            }
            else quiet++;
            if (IsFree) game.Seconds(.1);
            else Hands.Rest();
        }
    }

    protected virtual void Answer()
    {
        if (!game.IsShown) return;
        if (TutorialStatusData.Instance.IsTutorialRunning.Value) Explain();
        else switch (Stack.GetLast()?.Name)
        {
            case "dialogue" or "message" or "postcard": Talk(); break;
            case "lesson": Learn(); break;
            case "battle": Fight(); break;
            case "test": Review(); break;
            case "bag": Give(); break;
            case "lock": PuzzleSolver.Open(game, Hands); break;
            case "clock": PuzzleSolver.SetClock(game, Hands, Write); break;
            case "confirmation": Hands.Use("Popup/Confirm"); break;
            // The task in the corner may lie over somebody who is clicked.
            case "menu" or "dictionary" or "quests": Hands.GoBack(); break;
            case "advice": Hands.Use("Popup/Cancel"); break;
            case null: Watch(); break;
            default: LeadOn(); break;
        }
    }

    void Explain()
    {
        if (TutorialManager.Instance!.CurrentTutorialStep.Value?.ButtonKey is not { } wanted) return;
        if (game.FindOrNone("Finisher/Anywhere") is null
            && game.App.Scenes.FindComponents<TutorialNextStepButton>().Find(x => x.Key == wanted && x.Object.Name != "Next") is { } pointedAt)
            Press(pointedAt.Object);
        else if (Hands.Way != Way.Mouse) Hands.Confirm();
        else if (game.FindOrNone("Panel/Next") is { } next) Hands.Use(next);
        else if (game.FindOrNone("Finisher/Anywhere") is { } anywhere) Hands.Use(anywhere);
    }

    /// <summary>In the world the menu is opened by its key.</summary>
    void Press(SceneObject button)
    {
        if (button.Name == "Menu" && Hands.Way != Way.Mouse) Hands.OpenMenu();
        else Hands.Use(button);
    }

    /// <summary>The introduction and cut scenes are places without a player.</summary>
    void Watch()
    {
        if (AdditionalSceneLoader.Instance.IsAnySceneToUnload() && game.App.Scenes.FindComponent<MinigameInitializer>() is not null)
        {
            PlaySmallGame();
            return;
        }
        if (game.App.Scenes.FindByTag("Player") is not null) return;
        if ((game.FindOrNone("Continue") ?? game.FindOrNone("Onward")) is not { } next) LeadOn();
        else if (Hands.Way == Way.Mouse) Hands.UseCorner(next);
        else Hands.Confirm();
    }

    /// <summary>Without any skill it is over when its time is up.</summary>
    void PlaySmallGame()
    {
        if ((game.FindOrNone("Buttons/Play") ?? game.FindOrNone("Result/Leave2")) is { } button)
        {
            Note($"chooses {button.Name} in the small game");
            Hands.Use(button);
        }
        else lastNews = game.App.Time.Time;
    }

    /// <summary>On a screen that asks for nothing special the most important button leads on.</summary>
    void LeadOn()
    {
        var best = game.App.Scenes.FindComponents<BaseUINavigationTarget>()
            .Where(static x => x.IsActiveAndEnabled && x.Priority > 0 && x is not InputFieldUINavigationTarget && x.IsElligibleForAction())
            .MaxBy(static x => x.Priority);
        if (best is not null) Hands.Use(best.Object);
    }

    void Talk()
    {
        var node = Asset<ReactiveDialogueNodeDataHolder>("dialogues/current").Value;
        if (node is null) return;
        LetPictureRest();
        if (game.FindOrNone("Answers/Answer1") is not null) Choose(node);
        else if (game.FindOrNone("Writing/Kana") is not null) Write(node.GetAnswers()[0].GetGameText().ToString()!);
        else if (game.FindOrNone("Sentence/GoOn") is { } compared) Hands.Use(compared);
        else if (game.FindOrNone("Ordering/Sentence") is { } sentence) Order(sentence.Get<AnswerByBlocksDataContainer>()!);
        else if (game.FindOrNone("Paying/Purse") is not null)
            Pay(int.Parse(node.GetAnswers()[0].GetGameText().ToString()!, System.Globalization.CultureInfo.InvariantCulture));
        else if (Hands.Way != Way.Mouse) Hands.Confirm();
        // In the middle may stand a word that tells of itself.
        else if ((First<ContinueDialogueButton>() ?? First<DialogueTextView>()) is { } box) Hands.UseCorner(box);
    }

    /// <summary>It moves to who speaks, and nobody reads as fast as this. On a boat it never rests.</summary>
    void LetPictureRest()
    {
        var before = Watcher.PictureOf(game);
        game.Frames(1);
        for (var i = 0; i < longestMotion && Watcher.PictureOf(game) != before; i++)
        {
            before = Watcher.PictureOf(game);
            game.Frames(Watcher.Pace);
        }
    }

    SceneObject? First<T>() where T : Component => game.App.Scenes.FindComponent<T>()?.Object;

    /// <summary>The right one; else one that was not given yet.</summary>
    void Choose(DialogueNodeData node)
    {
        game.Seconds(secondsToRead);
        if (game.FindOrNone("Answers/Answer1") is null) return;
        var offered = game.Find("Answers").GetAllInChildren<DialogueAnswerDataContainer>();
        var best = offered.OrderBy(static x => x.Value!.Status switch { DialogueAnswerStatus.Correct => 0, DialogueAnswerStatus.Wrong => 2, _ => 1 })
            .ThenBy(x => given.GetValueOrDefault(x.Value!)).First();
        given[best.Value!] = given.GetValueOrDefault(best.Value!) + 1;
        Note($"says {best.Value!.GetGameText()}");
        Hands.Use(best.Object);
    }

    static string? Chosen => Asset<Zentoria.Story.Inventory.InventoryItemReactiveVariable>("items/chosen").Value?.ItemData.Key;

    void Give()
    {
        var things = game.App.Scenes.FindComponents<ClickActionButton>().Where(static x => x.IsActiveAndEnabled && x.Object.Name == "Thing").ToArray();
        Hands.Use(things[offered++ % things.Length].Object);
        if (Gift is not null && Chosen != Gift) return;
        Note($"offers {Chosen}");
        Hands.Use("Actions/Give");
    }

    void Learn()
    {
        if (game.FindOrNone("Following/PageNext") is { } next) Hands.Use(next);
        else if (game.FindOrNone("Read/Done") is { } done) Hands.Use(done);
        else if (Lesson.CurrentLessonState.Value == LessonState.Exercice && Lesson.CurrentExercice.Value is { } exercise && !exercise.IsFinished())
            Exercise(exercise);
    }

    void Exercise(Exercice exercise)
    {
        // A lesson that is taken up again begins with one, which the picture of its opening covers for a moment.
        game.Until(() => game.FindOrNone("Opening/Curtain") is null);
        if (exercise is FlashCardAssociationExercice cards)
            for (var word = 0; word < cards.Entries.Length; word++)
            {
                var card = Enumerable.Range(0, cards.Entries.Length).First(x => cards.GetFlashCard(x).Entry == cards.Entries[word]);
                Hands.Use($"Word{word + 1}");
                Hands.Use($"Card{card + 1}");
            }
        else if (exercise is PutSentenceInCorrectOrderExercice) Order(game.Get<AnswerByBlocksDataContainer>("Task/Sentence"));
        else Write(((TextAnswerBasedExercice)exercise).GetCorrectAnswer());
        game.Seconds(.7);
    }

    void Fight()
    {
        switch (Battle.BattleStateProp.Value)
        {
            case BattleState.Introduction when game.FindOrNone("Start") is { } start:
                Hands.Use(start);
                break;
            case BattleState.Test when Battle.Get<TestDataContainer>() is { IsDuringAQuestion.Value: true, CurrentQuestion.Value.Answer: var answer }:
                AnswerQuestion(answer);
                break;
            case BattleState.EndDialogue when game.FindOrNone("Leave") is { } leave && leave.Get<Button>()!.IsInteractable():
                Note(Battle.HasWon ? $"won {Battle.BattleData!.Key}" : $"lost {Battle.BattleData!.Key}");
                Hands.Use(leave);
                break;
            case BattleState.Test:
                LeadOn();
                break;
        }
    }

    /// <summary>A sentence counts as a question until the player leads on from it.</summary>
    void Review()
    {
        var test = game.Find("Panel").GetInParents<TestDataContainer>()!;
        if (test.CurrentQuestion.Value?.Answer is not { } answer) return;
        var isSentence = answer is QuestionAnswerByBlocks;
        if (isSentence ? !game.Get<AnswerByBlocksDataContainer>("OrderingPage").OnAllBlocksInResult.Value : test.IsDuringAQuestion.Value)
            AnswerQuestion(answer);
        else if (game.FindOrNone(isSentence ? "OrderingPage/GoOn" : "Below/Next") is { } next)
        {
            Hands.Use(next);
            game.Seconds(.6);
        }
    }

    void AnswerQuestion(QuestionAnswer answer)
    {
        if (answer is MultipleChoiceAnswer)
            Hands.Use(game.App.Scenes.FindComponents<QuestionMultipleAnswerButton>().First(static x => x.HasCorrectAnswer).Object);
        else if (answer is QuestionAnswerByBlocks)
            Order((game.FindOrNone("Blocks") ?? game.Find("OrderingPage")).GetInChildren<AnswerByBlocksDataContainer>()!);
        else Write(answer.GetFirstAnswer());
        game.Seconds(.5);
    }

    /// <summary>By keyboard as romaji would be typed; else on the pad of kana keys.</summary>
    void Write(string kana)
    {
        Note($"writes {kana}");
        if (Hands.Way == Way.Keyboard)
        {
            game.Seconds(.3);
            if (game.App.Scenes.FindComponents<InputField>().Find(static x => x.IsFocused) is null) Hands.Use("Field");
            game.Type(kana);
            Hands.Confirm();
            return;
        }
        // In a talk the first press would count as one to go on.
        game.Seconds(.9);
        KanaPad.Write(game, Hands, kana.IsKana() ? kana : new KanaWriter().Write(kana, isKatakana: false));
    }

    /// <summary>A press on a block that was still on its way moves nothing; what came to stand wrong by that is taken back first.</summary>
    void Order(AnswerByBlocksDataContainer blocks)
    {
        var elements = blocks.Object.GetAllInChildren<AnswerByBlockElementDataContainer>().ToArray();
        var astray = elements.Where(
            x => x is { IsResult: true, Block.Value: { } block } && blocks.GetIndexInPending(block) >= 0 && !x.IsAtCorrectPosition()).ToArray();
        foreach (var element in astray) Hands.Use(element.GetInChildren<Button>()!.Object);
        if (astray.Length > 0) return;
        foreach (var block in blocks.OriginalSentence!.GetBlocks().Where(static x => x.IsMovable() && !x.IsParasite()))
        {
            var index = blocks.GetIndexInPending(block);
            if (index < 0 || blocks.OnAllBlocksInResult.Value) return;
            if (blocks.IsBlockInResult(index)) continue;
            if (elements.FirstOrDefault(x => !x.IsResult && x.BlockIndex == index) is not { } offered) return;
            Hands.Use(offered.GetInChildren<Button>()!.Object);
        }
    }

    void Pay(int price)
    {
        game.Seconds(secondsToRead);
        foreach (var (coin, value) in new[] { ("Thousand", 1000), ("FiveHundred", 500), ("Hundred", 100), ("Fifty", 50), ("Ten", 10) })
        {
            var wanted = price / value;
            price %= value;
            var money = game.Find(coin).GetInParents<Zentoria.Exams.Dialogues.DialogueMoneyElementDataContainer>()
                ?? game.Find(coin).GetInChildren<Zentoria.Exams.Dialogues.DialogueMoneyElementDataContainer>()!;
            for (var i = 0; i < 40 && money.Multiplier.Value != wanted; i++) Hands.Use(money.Multiplier.Value < wanted ? $"{coin}/More" : $"{coin}/Less");
        }
        Hands.Use("Purse/Pay");
    }

    public void Note(string what)
    {
        lastNews = game.App.Time.Time;
        Diary.Add($"{game.App.Time.Time,7:0.0} {what}");
        // Such as an answer that the game never accepts.
        if ((repetitions[what] = repetitions.GetValueOrDefault(what) + 1) > mostRepetitions)
            throw new TimeoutException($"In {game.App.Scenes.Active.Path} it goes on and on:\n{string.Join("\n", Diary.TakeLast(20))}");
    }
}
