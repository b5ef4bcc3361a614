/*
 * Puts a text between the Japanese brackets 『 and 』.
 */
namespace Zentoria.Japanese.Model;

public static class JapaneseBraketsExtensions
{
    public static string WithJapaneseBrakets(this string text) => $"『{text}』";
}
