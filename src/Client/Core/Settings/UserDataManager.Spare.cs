namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UserDataManager
{
    public void SetFloat(string Key, float Value) => Settings.SetFloat(UserKey(Key), Value);

    public float GetFloat(string Key, float DefaultValue) => Settings.GetFloat(UserKey(Key), DefaultValue);

    public void SetIntArray(string Key, int[] Value) => SetArray(Key + "IntArray", Value, SetInt);

    /// <summary>
    /// Returns an array with a single 0 if nothing or an empty array is stored. The getters of the other arrays do the same, with null for text.
    /// </summary>
    public int[] GetIntArray(string Key) => GetArray(Key + "IntArray", elementIfEmpty: 0, missingElement: 0, GetInt);

    public void SetFloatArray(string Key, float[] Value) => SetArray(Key + "FloatArray", Value, SetFloat);

    public float[] GetFloatArray(string Key) => GetArray(Key + "FloatArray", elementIfEmpty: 0f, missingElement: 0, GetFloat);

    public void SetStringArray(string Key, string[] Value) => SetArray(Key + "StringArray", Value, SetString);

    public string?[] GetStringArray(string Key) => GetArray<string?>(Key + "StringArray", elementIfEmpty: null, missingElement: "", (key, otherwise) => GetString(key, otherwise!));

    public void SetVector2(string Key, Vector2 Value)
    {
        SetFloat(Key + "Vector2X", Value.X);
        SetFloat(Key + "Vector2Y", Value.Y);
    }

    public Vector2 GetVector2(string Key) => new(GetFloat(Key + "Vector2X", 0), GetFloat(Key + "Vector2Y", 0));

    public void SetVector3(string Key, Vector3 Value)
    {
        SetFloat(Key + "Vector3X", Value.X);
        SetFloat(Key + "Vector3Y", Value.Y);
        SetFloat(Key + "Vector3Z", Value.Z);
    }

    public Vector3 GetVector3(string Key) =>
        new(GetFloat(Key + "Vector3X", 0), GetFloat(Key + "Vector3Y", 0), GetFloat(Key + "Vector3Z", 0));

    public void SetQuaternion(string Key, Quaternion Value)
    {
        SetFloat(Key + "QuaternionX", Value.X);
        SetFloat(Key + "QuaternionY", Value.Y);
        SetFloat(Key + "QuaternionZ", Value.Z);
        SetFloat(Key + "QuaternionW", Value.W);
    }

    /// <summary>Returns all zeros, which isn't a valid rotation, if nothing is stored.</summary>
    public Quaternion GetQuaternion(string Key) => new(
        GetFloat(Key + "QuaternionX", 0),
        GetFloat(Key + "QuaternionY", 0),
        GetFloat(Key + "QuaternionZ", 0),
        GetFloat(Key + "QuaternionW", 0));

    private void SetArray<T>(string key, T[] values, Action<string, T> set)
    {
        for (var i = 0; i < values.Length; i++)
        {
            set(key + i, values[i]);
        }
        SetInt(key, values.Length);
    }

    /// <param name="elementIfEmpty">The only element of the result if no elements are stored.</param>
    /// <param name="missingElement">Replaces each element that is missing in the settings.</param>
    /// <param name="get">Reads an element; its second argument is the value for a missing one.</param>
    private T[] GetArray<T>(string key, T elementIfEmpty, T missingElement, Func<string, T, T> get)
    {
        var length = GetInt(key, 0);
        return length == 0 ? [elementIfEmpty] : [.. Enumerable.Range(0, length).Select(i => get(key + i, missingElement))];
    }
}
