namespace Zentoria.Save.Versioning;

/// <summary>Repairs the files of a slot, after its versioning and before they are loaded.</summary>
public abstract class BaseSaveIntegrityChecker : DataAsset
{
    public abstract void CheckIntegrity(string slot);

    /// <summary>Some files came back as they were hours ago: what they lack is made good from the others.</summary>
    public virtual void CatchUp(string slot) { }
}
