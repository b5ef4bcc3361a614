using SkiaSharp;
using Xunit;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.World.Characters;
using Zentoria.World.Skins;

namespace Zentoria.Tests.World;

public sealed class ResemblanceTests
{
    /// <summary>Hair of the same colour, but cut in another way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RelativesShareSomeLooksWithThePlayer(bool onlyColor)
    {
        using var game = new DictionaryGame();
        var hair = Asset<BodyElement>("skins/hair");
        SkinElementData own = Hair("bob"), players = Hair("braid");
        CharacterSkin skin = new(), playersSkin = Asset<SkinSavedDataHolder>("saves/skin").Skin;
        skin.AddSkin(own, SKColors.Black);
        playersSkin.ClearSkins();
        playersSkin.AddSkin(players, SKColors.Orange);

        var sister = new NPCDataRelatedToSavedSkin().With("characterSkin", skin).With("savedSkin", Asset<SkinSavedDataHolder>("saves/skin"))
            .With("commonBodyElements", new[] { new NPCDataRelatedToSavedSkin.CommonBody { BodyElement = hair, OnlyColor = onlyColor } });
        var seen = sister.GetSkin().GetFirstSkinPart(hair)!;
        Assert.Equal((onlyColor ? own : players, (SKColorF)SKColors.Orange), (seen.GetSkin(), seen.Color));
        Assert.Equal((own, (SKColorF)SKColors.Black), (skin.GetFirstSkinPart(hair)!.GetSkin(), skin.GetFirstSkinPart(hair)!.Color));

        SkinElementData Hair(string key) => new SkinElementData().With("key", key).With("bodyElement", hair);
    }
}
