namespace Vantor.Engine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class Settings
{
    public static float GetFloat(string name, float otherwise = 0) => Current.Floats.GetValueOrDefault(name, otherwise);

    public static void SetFloat(string name, float value) => Set(Current.Floats, name, value);
}
