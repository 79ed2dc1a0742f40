using System.Text;
using System.Text.RegularExpressions;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>Writes <c>BevActionList.json</c>, the source of the table of behaviours. The next <c>./play</c> makes the game's table from it.</summary>
public static partial class BevFiles
{
    /// <summary>Returns the path of the table's source in the content folder.</summary>
    public static string Find(string contentFolder) => Path.Combine(contentFolder, "data", "scheme", "BevActionList.json");

    /// <summary>Writes the source of the table. Keeps the comments at the start of the file and at the end of lines.</summary>
    public static void WriteSource(IEnumerable<BevAction> categories, string file)
    {
        var oldText = File.ReadAllText(file);
        var comments = ReadComments(oldText);
        var commentsAtStart = oldText[..oldText.IndexOf("{\n", StringComparison.Ordinal)];
        var text = new StringBuilder(commentsAtStart).Append("{\n  \"BevActions\": {\n");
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
            $"        \"{row.Key}\": {IdAtStart().Replace(TableJson.ToSingleLine(row.Value), "{ ")}{(index < rows.Count - 1 ? "," : "")}{comments.GetValueOrDefault($"{path}/{row.Key}")}"));

    /// <summary>Returns the comments at the end of lines, by the path of the entry on the line, such as "common/BevList/12".</summary>
    private static Dictionary<string, string> ReadComments(string text)
    {
        var comments = new Dictionary<string, string>();
        var path = new string[3];
        foreach (Match line in Entry().Matches(text))
        {
            var (indentation, key, comment) = (line.Groups[1], line.Groups[2], line.Groups[3]);
            var depth = (indentation.Length / 2) - 2; // 0 for a category, 1 for a list, 2 for a row
            path[depth] = key.Value;
            comments[string.Join('/', path[..(depth + 1)])] = comment.Value;
        }
        return comments;
    }

    /// <summary>Finds the start of an entry: its indentation, its key, and the comment at the end of the line.</summary>
    [GeneratedRegex("""^( {4}| {6}| {8})"(\w+)": \{.*?( //.*)?$""", RegexOptions.Multiline)]
    private static partial Regex Entry();

    /// <summary>Finds the id at the start of a row, to remove it: in the file, the row's key already is the id.</summary>
    [GeneratedRegex("""^\{ "(Bev)?ID": \d+,? ?""")]
    private static partial Regex IdAtStart();
}
