using Zentoria.Toolkit.Options;

namespace Zentoria.Save.Options;

/// <summary>Options or preferences by key, each as text with its type.</summary>
public sealed class DictionarySerializableData
{
    public Dictionary<string, TypedDataSerializable>? D;
}

public sealed class TypedDataSerializable
{
    public string V = "";
    public DataType T;
}
