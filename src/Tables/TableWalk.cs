using System.Collections;
using System.Reflection;

namespace Vantor.Data.Scheme;

/// <summary>Goes through all records of a table, for checks that hold for every one of them.</summary>
public static class TableWalk
{
    /// <param name="key">The key under which a dictionary holds the record, or null.</param>
    public delegate void Visitor(object record, FieldInfo field, object? key, TablePlace place);

    /// <summary>Calls for each member of each record, and only then looks into the member.</summary>
    public static void Visit(object record, Visitor visit) => Record(record, null, null, visit);

    private static void Record(object record, object? key, TablePlace? parent, Visitor visit)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            var place = new TablePlace(parent, field.Name);
            visit(record, field, key, place);
            Value(field.GetValue(record), null, place, visit);
        }
    }

    private static void Value(object? value, object? key, TablePlace place, Visitor visit)
    {
        switch (value)
        {
            case null or string or ValueType:
                break;
            case IDictionary map:
                foreach (DictionaryEntry row in map)
                {
                    Value(row.Value, row.Key, new TablePlace(place, $"{row.Key}"), visit);
                }
                break;
            case IList list:
                for (var i = 0; i < list.Count; i++)
                {
                    Value(list[i], null, new TablePlace(place, i), visit);
                }
                break;
            default:
                Record(value, key, place, visit);
                break;
        }
    }
}
