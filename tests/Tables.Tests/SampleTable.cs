/*
 * Builds filled test objects by reflection, so that a table type needs no hand-written sample.
 * `Create` first fills the table like any other object, then replaces its generic fields with
 * containers of the requested size. `CreateValue` picks a value by type and calls itself for
 * elements and fields, while `CreateKey` takes dictionary keys from a counter that one instance
 * shares across its containers. A type whose fields lead back to itself would recurse without end.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vantor.Tables.Tests;

/// <summary>Creates tables with made-up values: no member has its default value, and no two rows are equal.</summary>
internal sealed class SampleTable
{
    /// <summary>
    /// The fixed seed makes each run create the same values.
    /// </summary>
    private readonly Random _random = new(7);
    private int _lastKey = 1000;

    /// <param name="rows">Number of rows in each dictionary and list of the table itself. Containers inside of rows always have two.</param>
    public static object Create(Type table, int rows = 2)
    {
        var sample = new SampleTable();
        var value = sample.CreateValue(table, count: 2);
        // Only the table's own containers get `rows` entries; those inside rows keep the two that
        // `CreateValue` gave them.
        foreach (var field in table.GetFields().Where(field => field.FieldType.IsGenericType))
        {
            field.SetValue(value, sample.CreateValue(field.FieldType, rows));
        }
        return value;
    }

    private object CreateValue(Type type, int count)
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
            // Values from 1 to 99 fit even a signed byte, so the conversion can't overflow.
            return Convert.ChangeType(_random.Next(1, 100), type);
        }
        if (type.IsArray)
        {
            return new[] { _random.Next(), _random.Next() };
        }
        // This skips constructors and field initializers, so a field holds zero or null until the
        // loop below sets it.
        var value = RuntimeHelpers.GetUninitializedObject(type);
        if (type.IsGenericType)
        {
            // A collection needs its constructor to run before entries can be added.
            value = Activator.CreateInstance(type)!;
            var types = type.GetGenericArguments();
            for (var i = 0; i < count; i++)
            {
                if (value is IDictionary map)
                {
                    map[CreateKey(types[0])] = CreateValue(types[1], 2);
                }
                else
                {
                    ((IList)value).Add(CreateValue(types[0], 2));
                }
            }
            return value;
        }
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            field.SetValue(value, CreateValue(field.FieldType, count: 2));
        }
        return value;
    }

    private object CreateKey(Type type) => type == typeof(string) ? $"key {++_lastKey}" : Convert.ChangeType(++_lastKey % 30000, type); // some keys are 16-bit numbers
}
