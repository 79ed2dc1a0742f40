using System.Diagnostics.CodeAnalysis;

/// <summary>Null checks that compare only the reference. Unlike with the operator ==, a destroyed engine object isn't null here.</summary>
public static class ClassExtention
{
    public static bool IsNull<T>([NotNullWhen(false)] this T? selfObj) where T : class => selfObj is null;

    public static bool IsNotNull<T>([NotNullWhen(true)] this T? selfObj) where T : class => selfObj is not null;
}
