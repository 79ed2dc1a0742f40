using System.Collections;
using System.Reflection;

namespace Vantor.Data.Scheme;

/// <summary>Visits each field of all records in a table, for checks that apply to every record.</summary>
public static class TableWalk
{
    /// <param name="key">The key of the record in its dictionary; null if the record isn't in a dictionary.</param>
    public delegate void Visitor(object record, FieldInfo field, object? key, TablePlace place);

    /// <summary>Calls <paramref name="visit"/> for each field of the record and of all records in it. A field comes before its content.</summary>
    public static void Visit(object record, Visitor visit) => VisitRecord(record, null, null, visit);

    private static void VisitRecord(object record, object? key, TablePlace? parent, Visitor visit)
    {
        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            var place = new TablePlace(parent, field.Name);
            visit(record, field, key, place);
            VisitValue(field.GetValue(record), null, place, visit);
        }
    }

    private static void VisitValue(object? value, object? key, TablePlace place, Visitor visit)
    {
        switch (value)
        {
            case null or string or ValueType:
                break;
            case IDictionary map:
                foreach (DictionaryEntry row in map)
                {
                    VisitValue(row.Value, row.Key, new TablePlace(place, $"{row.Key}"), visit);
                }
                break;
            case IList list:
                for (var i = 0; i < list.Count; i++)
                {
                    VisitValue(list[i], null, new TablePlace(place, i), visit);
                }
                break;
            default:
                VisitRecord(value, key, place, visit);
                break;
        }
    }
}
