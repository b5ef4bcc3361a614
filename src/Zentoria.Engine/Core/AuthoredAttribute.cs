namespace Zentoria.Engine.Core;

/// <summary>A field that content files set: <c>_maxSize</c> is written <c>maxSize</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>The component needs one of this type on its own object; checked when content is loaded.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    public Type Component { get; } = component;
}
