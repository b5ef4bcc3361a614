using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Pools;

/// <summary>Makes copies pop up here and there for a while.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public class TemplateVanishingInstantier : Component
{
    [Authored] float _apparitionRate = 5;
    [Authored] float _apparitionDuration = 10;
    [Authored] float _randomXPositionDelta = 1.5f;
    [Authored] float _randomYPositionDelta = 1.5f;
    [Authored] float _firstDelaySec = 0;

    TemplateBasedPoolHandler pool = null!;

    protected override void OnCreated() => pool = Get<TemplateBasedPoolHandler>()!;

    protected override void OnEnabled()
    {
        pool.ReleaseActiveElements();
        Later.Repeat(_firstDelaySec, _apparitionRate, SpawnOneRandomKanji).AddToEnabled(this);
    }

    protected override void OnDisabled() => pool.ReleaseActiveElements();

    public void SpawnOneRandomKanji()
    {
        var element = pool.Get();
        element.Transform.LocalPosition = new Vector3(
            App.Current.Services.Get<RandomSources>().Range(-_randomXPositionDelta, _randomXPositionDelta),
            App.Current.Services.Get<RandomSources>().Range(-_randomYPositionDelta, _randomYPositionDelta), 0);
        OnTemplateInstantiated(element);
        Later.Seconds(_apparitionDuration, () => pool.Release(element)).AddTo(this);
    }

    protected virtual void OnTemplateInstantiated(SceneObject element) { }
}

public interface IStringSelector
{
    string SelectString();
}

[Requires(typeof(IStringSelector))]
public sealed class StringVanishingInstantier : TemplateVanishingInstantier
{
    IStringSelector selector = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        selector = Get<IStringSelector>()!;
    }

    protected override void OnTemplateInstantiated(SceneObject element) =>
        element.Get<ReactiveStringDataContainer>()!.SetValue(selector.SelectString());
}
