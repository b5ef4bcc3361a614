using R3;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Exams.Dialogues;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Typewriter;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

public sealed class DialogueTests : IDisposable
{
    readonly TestGame game = new(width: 1920, height: 1080);
    readonly DialogueManager manager;
    int ended;

    public DialogueTests()
    {
        SceneObject.Instantiate(Asset<Template>("managers/texts"));
        manager = SceneObject.Instantiate(Asset<Template>("story/dialogue")).Get<DialogueManager>()!;
        game.Frames(2);
    }

    public void Dispose() => game.Dispose();

    static GameText Text(string text) => GameText.FromText(text);

    static DialogueAnswer To(string text, DialogueNodeData? next, DialogueAnswerStatus status = DialogueAnswerStatus.Default)
    {
        var answer = DialogueAnswer.Create(Text(text), status);
        answer.LeadTo(next);
        return answer;
    }

    void Start(DialogueNodeData node) =>
        manager.StartInteractiveDialogueObservable(node, new Sprite("cast/tome/happy"), Text("トメ"), true).Subscribe(_ => ended++);

    static DialogueNodeData Choice(params DialogueAnswer[] answers) =>
        DialogueNodeData.Create([Text("いらっしゃい！"), Text("お茶はいかがですか。")], answers, Asset<AnswerType>("dialogues/choose"));

    [Fact]
    public void AnswersAppearAfterTheLastTextAndLeadOn()
    {
        var tea = DialogueNodeData.Create([Text("どうぞ。")]);
        Start(Choice(To("はい、お願いします。", tea), To("いいえ。", null), To("すみません、駅はどこですか。", null)));
        game.Seconds(2);
        Assert.Null(game.FindOrNone("Answer1"));
        game.Click("Talk/Continue");
        game.Until(() => game.FindOrNone("Answer3") is not null);
        Assert.Null(game.FindOrNone("Answer4"));
        game.Screenshot("dialogue");

        game.Click("Answer1");
        game.Until(() => game.FindOrNone("Talk/Continue") is not null);
        Assert.Equal("どうぞ。", manager.Get<GameTextDataContainer>()!.Value!.ToString());
        game.Click("Talk/Continue");
        game.Seconds(0.5);
        Assert.Equal((1, false, false), (ended, manager.IsDialogueRunning, manager.LastDialogueCanceled));
    }

    /// <summary>Whichever of the two listens to the key first.</summary>
    [Fact]
    public void APressThatLeadsOnDoesNotHurryWhatFollows()
    {
        const string text = "長い話になりますが、聞いてください。";
        Start(DialogueNodeData.Create([Text(text), Text(text), Text(text), Text(text)]));
        for (var i = 0; i < 3; i++)
        {
            game.Until(() => game.FindOrNone("Talk/Continue") is not null);
            game.Seconds(.5);
            game.Tap(Key.Enter);
            game.Seconds(.1);
            Assert.True(game.Get<TextTyper>("Speech").IsTyping);
        }
    }

    /// <summary>Nothing is to be chosen then, so what leads on everywhere else does it here, too.</summary>
    [Fact]
    public void AnyPressGivesAnOnlyAnswer()
    {
        var answers = new List<string>();
        using var _ = manager.Get<DialogueDataContainer>()!.OnDialogueAnswer.Subscribe(x => answers.Add(x.Answer.GetGameText().ToString()));
        Start(Choice(To("はい。", DialogueNodeData.Create([Text("どうぞ。")]))));
        game.Seconds(2);
        game.Click("Talk/Continue");
        game.Until(() => game.FindOrNone("Answer1") is not null);
        game.Seconds(1);
        game.Click("Talk/Continue");
        Assert.Equal(["はい。"], answers);
        Assert.Equal("どうぞ。", manager.Get<GameTextDataContainer>()!.Value!.ToString());
    }

    /// <summary>Page by page and text by text, and out of the talk from its first one.</summary>
    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WhatWasSaidIsReadAgainWithAnyDevice(Way way)
    {
        var pad = way == Way.Gamepad ? game.Devices.Connect(new XboxGamepad()) : null;
        Start(DialogueNodeData.Create([Text("いらっしゃい！"), Text("どうぞ。")], [To("はい。", DialogueNodeData.Create([Text("お茶です。"), Text("あついです。")]))],
            Asset<AnswerType>("dialogues/choose")));
        foreach (var next in new[] { "どうぞ。", "お茶です。" })
        {
            game.Seconds(2);
            game.Click("Talk/Continue");
            game.Seconds(.5);
            Assert.Equal(next, Shown());
        }
        foreach (var before in new[] { "どうぞ。", "いらっしゃい！" })
        {
            GoBack();
            Assert.Equal(before, Shown());
        }
        game.Screenshot($"dialogue-back-{way}");
        GoBack();
        Assert.Equal((1, true), (ended, manager.LastDialogueCanceled));

        void GoBack()
        {
            if (pad is not null) game.Devices.Tap(pad.LeftTrigger);
            else if (way == Way.Keyboard) game.Devices.Tap(Key.PageUp);
            else game.Click("Tools/Back");
            game.Seconds(1);
        }

        string Shown() => manager.Get<GameTextDataContainer>()!.Value!.ToString();
    }

    [Fact]
    public void WhoeverAsksOnceMoreHearsTheQuestionBeforeTheAnswers()
    {
        var question = DialogueNodeData.Create([Text("お茶はいかがですか。")], [To("はい。", null), To("いいえ。", null)], Asset<AnswerType>("dialogues/choose"));
        for (var i = 0; i < 2; i++)
        {
            Start(question);
            game.Seconds(.2);
            Assert.Null(game.FindOrNone("Answer1"));
            game.Until(() => game.FindOrNone("Answer1") is not null);
            game.Seconds(1);
            game.Click("Answer2");
            game.Seconds(.5);
        }
        Assert.Equal(2, ended);
    }

    [Fact]
    public void WhatTheEndOfOneBeginsGoesOnToItsOwnEnd()
    {
        var data = manager.Get<DialogueDataContainer>()!;
        Start(Choice(To("どうぞ。", null)));
        using var _ = data.OnDialogueFinished.Take(1).Subscribe(_ => manager.DisplayTextInfo(Text("My bag is empty.")));
        data.SetDialogue(null, false, false);
        game.Seconds(1);
        Assert.Equal((true, "My bag is empty."), (manager.IsDialogueRunning, data.CurrentDialogue.Value?.GetText(0).ToString()));
        data.ContinueOrEndDialogue();
        game.Frames(3);
        Assert.False(manager.IsDialogueRunning);
    }

    [Fact]
    public void ClosingTheScreenFromOutsideCancels()
    {
        Start(Choice(To("はい。", null)));
        game.Frames(5);
        Assert.True(manager.IsDialogueRunning);
        var second = "";
        using var _ = manager.DisplayTextInfoObservable(Text("no")).Subscribe(_ => second = "shown", _ => second += "refused");
        Assert.Equal("refused", second);
        manager.CancelDialogue();
        game.Frames(3);
        Assert.Equal((1, true), (ended, manager.LastDialogueCanceled));
    }

    [Fact]
    public void DevelopersAnswerWithoutAWord()
    {
        var (right, wrong) = (DialogueNodeData.Create([Text("そうです。")]), DialogueNodeData.Create([Text("あれ？")]));
        var chooser = new SceneObject("Chooser").AddComponent<DialogueMultipleAnswerCheatButton>();
        var writer = new SceneObject("Writer").AddComponent<DialogueOpenAnswerCheatButton>();
        foreach (var cheat in new BasicButton[] { chooser, writer }) cheat.Object.AddComponent<Button>();
        chooser.Object.SetParent(manager.Object.GetAllInChildren<DialogueMultipleAnswersView>(includeInactive: true)[0].Object);
        writer.Object.SetParent(manager.Object.GetAllInChildren<DialoguePutSentenceInOrderAnswerView>(includeInactive: true)[0].Object);

        Start(Choice(To("犬", wrong, DialogueAnswerStatus.Wrong), To("猫", right, DialogueAnswerStatus.Correct)));
        game.Seconds(2);
        Assert.False(chooser.Object.Active);
        game.Click("Talk/Continue");
        game.Until(() => chooser.Object.Active);
        chooser.TriggerAction();
        Assert.Equal((right, false), (manager.Get<DialogueDataContainer>()!.CurrentDialogue.Value, chooser.Object.Active));

        var written = To("猫", right, DialogueAnswerStatus.Wrong);
        written.LeadTo(right, new(wrong));
        manager.Get<DialogueDataContainer>()!.SetDialogue(wrong, false, false);
        writer.Object.Parent!.Get<DialogueAnswerDataContainer>()!.SetValue(written);
        writer.TriggerAction();
        Assert.Same(right, manager.Get<DialogueDataContainer>()!.CurrentDialogue.Value);
    }

    [Fact]
    public void NodesReachEachOtherInCyclesAndAWrongAnswerMayLeadElsewhere()
    {
        var again = DialogueNodeData.Create([Text("again")]);
        var wrong = DialogueAnswer.Create(Text("犬"), DialogueAnswerStatus.Wrong);
        var start = DialogueNodeData.Create([Text("猫？")], [wrong]);
        wrong.LeadTo(start, new(again));
        Assert.True(start.ContainsNode(again));
        Assert.False(again.ContainsNode(start));
        Assert.Same(again, wrong.GetNextDialogue(DialogueAnswerStatus.Wrong));
        Assert.Same(start, wrong.GetNextDialogue(DialogueAnswerStatus.Correct));
    }
}
