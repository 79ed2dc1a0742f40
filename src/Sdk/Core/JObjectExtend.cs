using System.Text.Json.Nodes;

namespace Vantor.SDK;

internal static class JObjectExtend
{
    /// <summary>As the maker's services know it: without a single blank, also in the texts that stand in it.</summary>
    public static string ToSimpleString(this JsonNode value) => value.ToJsonString().Replace(" ", "");
}
