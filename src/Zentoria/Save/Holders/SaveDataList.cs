namespace Zentoria.Save.Holders;

/// <summary>Every holder that belongs to a save slot. Those of equal priority load in this order.</summary>
public sealed class SaveDataList : StaticDataHolder<BasicSaveData[]>;
