using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Models;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Inventory;

public sealed record InventoryItemSlotViewModel(Sprite? Image, string Text, Material? BackgroundMaterial, Action? ClickAction)
    : IImage, IText, IBackgroundMaterial, IClickAction;

public sealed record InventoryItemDetailsViewModel(string Name, string Description, IGameText? DescriptionGameText) : IName, IDescription, IPlayableAudio
{
    public static InventoryItemDetailsViewModel From(InventoryItem stack) =>
        new(stack.ItemData.Name, stack.ItemData.Description, stack.ItemData.Description);

    public bool HasAudio() => DescriptionGameText?.HasAudio() ?? false;

    public void PlayAudio(AudioSource audioSource) => DescriptionGameText?.PlayAudio(audioSource);
}

public sealed record ItemDataViewModel(ItemData Item) : IName, IDescription, IImage
{
    public string Name => Item.Name;
    public string Description => Item.Description;
    public Sprite? Image => Item.Sprite;
}
