using Zentoria.Engine.World.Components;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Things;

/// <summary>
/// A door for everybody the game thanks, along both sides of a lane. Only those near the player exist; the others wait to be used again.
/// </summary>
public sealed class PatronsTributeInstantiator : Component
{
    const string specialStyle = "SpecialPatrons";

    [Authored] StringArrayDataHolder _patronList = null!;
    [Authored] StringArrayDataHolder _specialPatronList = null!;
    [Authored] SceneObject _player = null!;
    [Authored] Template _standardDoor = null!;
    [Authored] Template _specialDoor = null!;
    [Authored] SceneObject _doorsContainer = null!;
    [Authored] float _yDistanceBetweenTwoDoors = 2;
    [Authored] float _xDistanceBetweenTwoDoors = 0;
    [Authored] float _closestDistance = 1;
    [Authored] float _laneLength = float.PositiveInfinity;
    [Authored] float _doorsVisibleDistance = 18;

    readonly List<DoorData> doorData = [];
    readonly Stack<DoorInstance> standardDoorPool = new();
    readonly Stack<DoorInstance> specialDoorPool = new();
    DoorInstance?[] activeDoorInstances = [];
    int lastVisibleMinIndex = int.MaxValue;
    int lastVisibleMaxIndex = int.MinValue;

    protected override void OnCreated() => Init();

    protected override void OnStart() => RefreshVisibleDoors(force: true);

    protected override void OnFrame() => RefreshVisibleDoors(force: false);

    /// <summary>Doors stand closer together when the lane would be too short for all of them.</summary>
    public float Distance { get; private set; }

    /// <summary>Special ones come first. Returns how many doors there are.</summary>
    public int Init()
    {
        foreach (var child in _doorsContainer.Children.ToArray()) child.Destroy();
        doorData.Clear();
        standardDoorPool.Clear();
        specialDoorPool.Clear();
        var special = _specialPatronList.Value.Select(static x => $"<style={specialStyle}>{x}</style>").Order(StringComparer.Ordinal);
        foreach (var name in special) doorData.Add(new(name, doorData.Count, IsSpecial: true));
        foreach (var name in _patronList.Value.Order(StringComparer.Ordinal)) doorData.Add(new(name, doorData.Count, IsSpecial: false));
        Distance = Math.Clamp(_laneLength / Math.Max(1, doorData.Count - 1), _closestDistance, _yDistanceBetweenTwoDoors);
        activeDoorInstances = new DoorInstance?[doorData.Count];
        (lastVisibleMinIndex, lastVisibleMaxIndex) = (int.MaxValue, int.MinValue);
        return doorData.Count;
    }

    public (int Min, int Max) GetVisibleRange()
    {
        var from = _player.Transform.Position.Y - _doorsContainer.Transform.Position.Y;
        var min = Math.Max(0, (int)MathF.Ceiling((from - _doorsVisibleDistance) / Distance));
        var max = Math.Min(doorData.Count - 1, (int)MathF.Floor((from + _doorsVisibleDistance) / Distance));
        return max < min ? (1, 0) : (min, max);
    }

    public void RefreshVisibleDoors(bool force)
    {
        if (doorData.Count == 0) return;
        var (min, max) = GetVisibleRange();
        if (!force && (min, max) == (lastVisibleMinIndex, lastVisibleMaxIndex)) return;
        for (var i = lastVisibleMinIndex; i <= lastVisibleMaxIndex; i++)
            if (i < min || i > max) Release(i);
        for (var i = min; i <= max; i++)
            if (activeDoorInstances[i] is null) Activate(doorData[i]);
        (lastVisibleMinIndex, lastVisibleMaxIndex) = (min, max);
    }

    void Release(int index)
    {
        if (activeDoorInstances[index] is not { } door) return;
        door.Object.Active = false;
        PoolOf(door.IsSpecial).Push(door);
        activeDoorInstances[index] = null;
    }

    void Activate(DoorData data)
    {
        var door = activeDoorInstances[data.Index] = PoolOf(data.IsSpecial).TryPop(out var idle) ? idle : Make(data.IsSpecial);
        door.Object.Transform.LocalPosition = new Vector3(data.Index % 2 * _xDistanceBetweenTwoDoors, Distance * data.Index, 0);
        door.Interactable.OverrideMessages([new GameText(data.Patron, null)]);
        foreach (var renderer in door.Renderers) renderer.SortingOrder = doorData.Count - data.Index;
        door.Object.Active = true;
    }

    DoorInstance Make(bool isSpecial)
    {
        var door = SceneObject.Instantiate(isSpecial ? _specialDoor : _standardDoor, _doorsContainer);
        return new(door, door.GetInChildren<ObjectInteractable>(includeInactive: true)!,
            [.. door.GetAllInChildren<SpriteRenderer>(includeInactive: true)], isSpecial);
    }

    Stack<DoorInstance> PoolOf(bool isSpecial) => isSpecial ? specialDoorPool : standardDoorPool;

    sealed record DoorData(string Patron, int Index, bool IsSpecial);

    sealed record DoorInstance(SceneObject Object, ObjectInteractable Interactable, SpriteRenderer[] Renderers, bool IsSpecial);
}
