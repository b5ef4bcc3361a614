using Zentoria.Engine.Physics;
using Zentoria.Engine.Platform;
using Zentoria.Interface.SceneLoading;

namespace Zentoria.World.Contacts;

/// <summary>Swallows things of one kind and gives them back elsewhere a moment later.</summary>
public sealed class ObjectTeleporterByTag : Component, ITeleporter
{
    [Authored] SceneObject _destination = null!;
    [Authored] string _tag = "";
    [Authored] float _teleportationDurationMin = 0;
    [Authored] float _teleportationDurationMax = 0;

    readonly List<SceneObject> hidden = [];

    protected override void OnTriggerEnter(Collider other) => Teleport(other.Object);

    /// <summary>Nothing stays hidden for good.</summary>
    protected override void OnDisabled()
    {
        foreach (var one in hidden.ToArray()) Show(one);
    }

    public bool CanBeTeleported(SceneObject target) => target.Tag == _tag;

    public void Teleport(SceneObject target)
    {
        if (!CanBeTeleported(target)) return;
        target.Transform.Position = _destination.Transform.Position;
        target.Active = false;
        hidden.Add(target);
        Later.Seconds(App.Current.Services.Get<RandomSources>().Range(_teleportationDurationMin, _teleportationDurationMax), () => Show(target)).AddTo(this);
    }

    void Show(SceneObject target)
    {
        if (hidden.Remove(target) && target != null) target.Active = true;
    }
}
