using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>
/// A value that a clip changes over time. <paramref name="Path"/> leads from the animator's object to the object that has the
/// value, and is empty for the animator's own object. <paramref name="Value"/> is "Active", or names a field or shader value of a
/// component, such as "Transform.LocalPosition.X" or "MeshRenderer.Material._Fill".
/// </summary>
/// <param name="IsRelative">Whether the keys are added to the value that was there before the animation.</param>
public sealed record ClipTrack(string Path, string Value, ClipKey[] Keys, Ease Ease = Ease.Linear, bool IsRelative = false)
{
    private readonly ConcurrentDictionary<Type, Array> _valuesByType = new();

    /// <summary>Returns the values of the keys, converted to the type <typeparamref name="T"/>.</summary>
    internal T[] Values<T>() => (T[])_valuesByType.GetOrAdd(typeof(T), _ => Array.ConvertAll(Keys, Convert<T>));

    /// <summary>Returns the value at a time, from the keys' values that <see cref="Values{T}"/> has returned.</summary>
    internal T At<T>(T[] values, float time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
        {
            next++;
        }
        if (next == 0 || next == Keys.Length)
        {
            return values[Math.Max(next - 1, 0)];
        }
        var (from, to) = (Keys[next - 1].Time, Keys[next].Time);
        return Blend<T>.Between(values[next - 1], values[next], Eases.At(Ease, (time - from) / (to - from)));
    }

    private static T Convert<T>(ClipKey key)
    {
        var numbers = key.Numbers;
        object? value = default(T) switch
        {
            float => numbers.X,
            int => (int)numbers.X,
            bool => numbers.X != 0,
            Vector2 => new Vector2(numbers.X, numbers.Y),
            Vector3 => new Vector3(numbers.X, numbers.Y, numbers.Z),
            Vector4 => numbers,
            Color => key.Text == null ? new Color(numbers.X, numbers.Y, numbers.Z, numbers.W) : Color.Parse(key.Text),
            _ => key.Text,
        };
        return (T)value!;
    }
}
