namespace Zentoria.Interface.SceneLoading;

public interface ISpawnPoint
{
    int SpawnPointValue { get; }
}

/// <summary>A numbered place where the player may arrive.</summary>
public class SpawnPoint : DataAsset, ISpawnPoint
{
    [Authored] int _spawnPoint = 1;
    [Authored] bool _isInitial = false;

    public SpawnPoint() { }

    public SpawnPoint(int spawnPoint, bool isInitial) => (_spawnPoint, _isInitial) = (spawnPoint, isInitial);

    public virtual int SpawnPointValue => _spawnPoint;
    public bool IsInitial => _isInitial;
}

public abstract class SpawnPointHandler : Component, ISpawnPoint
{
    [Authored] SpawnPoint _spawnPoint = null!;

    protected SpawnPointHandler() { }

    protected SpawnPointHandler(SpawnPoint spawnPoint) => _spawnPoint = spawnPoint;

    public virtual int SpawnPointValue => _spawnPoint.SpawnPointValue;
    public virtual bool IsSafe => _spawnPoint.IsInitial;

    public abstract void Teleport();

    public void CheckIntegrity() { }
}

/// <summary>Carries the chosen place over a change of scene.</summary>
public sealed class SpawnPointVariable : DataAsset
{
    public const int NoValue = -1;

    public int Value { get; set; }

    public void Set(int spawnPoint) => Value = spawnPoint;

    public void Reset() => Value = NoValue;

    public bool IsDefined() => !IsNotDefined();

    public bool IsNotDefined() => Value is NoValue or 0;
}
