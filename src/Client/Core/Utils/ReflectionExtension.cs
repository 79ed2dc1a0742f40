public static class ReflectionExtension
{
    /// <summary>The value of a public field, or null if there is none of this name.</summary>
    public static object? GetFieldByReflect(this object obj, string fieldName) => obj.GetType().GetField(fieldName)?.GetValue(obj);
}
