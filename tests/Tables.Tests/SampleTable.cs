using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vantor.Tables.Tests;

/// <summary>Creates tables with made-up values: no member has its default value, and no two rows are equal.</summary>
internal sealed class SampleTable
{
    private readonly Random _random = new(7);
    private int _lastKey = 1000;

    /// <param name="rows">Number of rows in each dictionary and list of the table itself. Containers inside of rows always have two.</param>
    public static object Of(Type table, int rows = 2)
    {
        var sample = new SampleTable();
        var made = sample.Make(table, 2);
        foreach (var field in table.GetFields().Where(field => field.FieldType.IsGenericType))
        {
            field.SetValue(made, sample.Make(field.FieldType, rows));
        }
        return made;
    }

    private object Make(Type type, int count)
    {
        if (type == typeof(string))
        {
            return $"名{_random.Next(1000)}";
        }
        if (type == typeof(bool))
        {
            return true;
        }
        if (type == typeof(float))
        {
            return _random.NextSingle() + 1;
        }
        if (type.IsPrimitive)
        {
            return Convert.ChangeType(_random.Next(1, 100), type);
        }
        if (type.IsArray)
        {
            return new[] { _random.Next(), _random.Next() };
        }
        var made = RuntimeHelpers.GetUninitializedObject(type);
        if (type.IsGenericType)
        {
            made = Activator.CreateInstance(type)!;
            var parts = type.GetGenericArguments();
            for (var i = 0; i < count; i++)
            {
                _ = made is IDictionary map ? map[Key(parts[0])] = Make(parts[1], 2) : ((IList)made).Add(Make(parts[0], 2));
            }
            return made;
        }
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            field.SetValue(made, Make(field.FieldType, 2));
        }
        return made;
    }

    private object Key(Type type) => type == typeof(string) ? $"key {++_lastKey}" : Convert.ChangeType(++_lastKey % 30000, type);
}
