using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Story;

/// <summary>What can stand beneath a dialogue.</summary>
public sealed class DialogueBlockTests : IDisposable
{
    readonly AuthoredGame game = new();
    readonly SceneObject talk;
    readonly DialogueDataContainer data;

    public DialogueBlockTests()
    {
        game.WriteAssets("talk", """
            <UIScreenStack name="stack" /><UIScreen name="bag" stack="talk/stack" /><NPCData name="grandmother" /><AnswerType name="order" />
            <ReactiveDialogueNodeDataHolder name="now" /><ReactiveDialogueNodeDataHolder name="ended" />
            <DialogueNodeData name="gift"><texts><item>Here.</item></texts></DialogueNodeData>
            <DialogueNodeData name="sentence" answerType="talk/order"><texts><item>?</item></texts></DialogueNodeData>
            """);
        talk = game.Add("conversation", """
            <GameTextDataContainer /><NPCReactiveDataContainer /><DialogueDataContainer currentDialogueData="talk/now" endDialogueData="talk/ended" />
            <InventoryDialoguePanelOpenerFromAnswer trigger="talk/gift" inventoryDialogueScreen="talk/bag" />
            <ButtonsInDialogueDisplayer putSentenceInOrder="talk/order" content="#Buttons" />
            <Object name="Buttons" active="false" />
            """);
        data = talk.Get<DialogueDataContainer>()!;
        game.Frames(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneAnswerOpensTheBag()
    {
        var bag = game.Content.Get<UIScreen>("talk/bag");
        Answer("sentence");
        Assert.False(bag.IsInStack.Value);
        Answer("gift");
        Assert.True(bag.IsInStack.Value);

        void Answer(string next)
        {
            var answer = DialogueAnswer.Create(GameText.FromText("!"));
            answer.LeadTo(game.Content.Get<DialogueNodeData>("talk/" + next));
            data.AnswerDialogue(answer);
        }
    }

    [Theory]
    [InlineData("gift", true, true)]
    [InlineData("sentence", true, false)]
    [InlineData("gift", false, false)]
    public void ButtonsMakeRoomForASentence(string node, bool isWithSomebody, bool expected)
    {
        if (isWithSomebody) talk.Get<NPCReactiveDataContainer>()!.SetValue(game.Content.Get<NPCData>("talk/grandmother"));
        data.SetDialogue(game.Content.Get<DialogueNodeData>("talk/" + node), false, true);
        Assert.Equal(expected, talk.Children[0].Active);
    }
}
