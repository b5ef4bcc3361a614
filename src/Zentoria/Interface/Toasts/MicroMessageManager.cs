namespace Zentoria.Interface.Toasts;

/// <summary>The way to every toast: <c>MicroMessageManager.Instance.Create(blueprint).SetText(…).SetTextColor(…).Show(2)</c>.</summary>
public sealed class MicroMessageManager : ComponentSingleton<MicroMessageManager>
{
    MicroMessageDisplayer? displayer;

    public MicroMessageBuilder Create(MicroMessageBlueprint blueprint)
    {
        Object.Layer = GetDisplayer().CreateIfNeeded(blueprint).Layer;
        return new MicroMessageBuilder(GetDisplayer(), blueprint, new MicroMessageModel());
    }

    public void ClearQueue() => GetDisplayer().ClearQueue();

    public MicroMessageDisplayer GetDisplayer()
    {
        if (displayer == null) displayer = Object.AddComponent<MicroMessageDisplayer>();
        return displayer;
    }
}
