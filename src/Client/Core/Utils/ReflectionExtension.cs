/// <summary>Reads fields by their names.</summary>
public static class ReflectionExtension
{
    /// <summary>Returns the value of a public field, or null if there is no field of this name.</summary>
    public static object? GetFieldByReflect(this object obj, string fieldName) => obj.GetType().GetField(fieldName)?.GetValue(obj);
}
