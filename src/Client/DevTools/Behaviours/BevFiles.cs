using System.Text;
using System.Text.RegularExpressions;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>Writes the source of the table of behaviours, from which the next start of the game packs the table.</summary>
public static partial class BevFiles
{
    /// <summary>Returns the path of the table's source in the content folder.</summary>
    public static string Find(string sourceFolder) => Path.Combine(sourceFolder, "data", "scheme", "BevActionList.json");

    /// <summary>
    /// Writes the source of the table, with one line for each row. Keeps the comments at the start of the file and beside the
    /// rows.
    /// </summary>
    public static void WriteSource(IEnumerable<BevAction> categories, string file)
    {
        var before = File.ReadAllText(file);
        var comments = ReadComments(before);
        var text = new StringBuilder(before[..before.IndexOf("{\n", StringComparison.Ordinal)]).Append("{\n  \"BevActions\": {\n");
        text.AppendJoin(",\n", categories.Select(category => $$"""
                "{{category.Catagory}}": {{{comments.GetValueOrDefault(category.Catagory)}}
                  "BevList": {
            {{Rows(category.BevList, $"{category.Catagory}/BevList", comments)}}
                  },
                  "NodeList": {
            {{Rows(category.NodeList, $"{category.Catagory}/NodeList", comments)}}
                  }
                }
            """));
        SafeFile.Write(file, Encoding.UTF8.GetBytes(text.Append("\n  }\n}\n").ToString()));
    }

    private static string Rows<T>(Dictionary<int, T> rows, string path, Dictionary<string, string> comments) where T : class =>
        string.Join('\n', rows.Select((row, index) =>
            $"        \"{row.Key}\": {OwnNumber().Replace(TableJson.ToSingleLine(row.Value), "{ ")}{(index < rows.Count - 1 ? "," : "")}{comments.GetValueOrDefault($"{path}/{row.Key}")}"));

    /// <summary>Returns the comments beside the rows. The keys are "category", "category/list" or "category/list/row".</summary>
    private static Dictionary<string, string> ReadComments(string text)
    {
        var comments = new Dictionary<string, string>();
        var path = new string[3];
        foreach (Match line in Entry().Matches(text))
        {
            var depth = (line.Groups[1].Length / 2) - 2;
            path[depth] = line.Groups[2].Value;
            comments[string.Join('/', path[..(depth + 1)])] = line.Groups[3].Value;
        }
        return comments;
    }

    /// <summary>Finds the start of an entry: its indentation, its key, and the comment at the end of the line.</summary>
    [GeneratedRegex("""^( {4}| {6}| {8})"(\w+)": \{.*?( //.*)?$""", RegexOptions.Multiline)]
    private static partial Regex Entry();

    /// <summary>Finds the id at the start of a row. It is left out, since it is the key of the row.</summary>
    [GeneratedRegex("""^\{ "(Bev)?ID": \d+,? ?""")]
    private static partial Regex OwnNumber();
}
