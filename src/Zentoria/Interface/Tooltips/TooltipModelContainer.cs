namespace Zentoria.Interface.Tooltips;

/// <summary>Holds what the tooltip shows, and tells of each opening, also with the same content.</summary>
public sealed class TooltipModelContainer : ReactivePropertyDataContainer<TooltipModel?>
{
    readonly Subject<TooltipModel> onOpen = new();

    public Observable<TooltipModel> OnOpen => onOpen;

    public void NotifyOpen(TooltipModel model) => onOpen.OnNext(model);
}
