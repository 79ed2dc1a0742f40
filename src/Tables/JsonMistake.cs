using System.Text.Json;

namespace Vantor.Data.Scheme;

/// <summary>Describes mistakes in JSON files so that designers understand them.</summary>
internal static class JsonMistake
{
    /// <summary>Returns what is wrong and what to do.</summary>
    public static string Describe(JsonException mistake)
    {
        var message = mistake.Message.Split(" Path: ")[0].Split(" LineNumber: ")[0]; // the library adds its own path and line number
        return message switch
        {
            _ when message.Contains("could not be mapped to any") => $"there is no member `{message.Split('\'')[1]}` here",
            _ when message.StartsWith("Duplicate propert", StringComparison.Ordinal) => "it stands here twice",
            _ when message.Contains("could not be converted to ") => $"it must be {DescribeType(message.Split("converted to ")[1])}",
            _ when message.Contains("invalid after a value") => "is a comma missing here or in the line before?",
            _ when message.StartsWith("',' is an invalid start", StringComparison.Ordinal) => "there is a comma too many",
            _ when message.Contains("within a JSON string") || message.Contains("end of string") => "is a closing quotation mark missing?",
            _ when message.Contains("reached end of data") || message.Contains("should be closed") => "a closing } or ] is missing",
            _ when message.Contains("without a matching open") || message.Contains("after a single JSON value") => "this bracket closes nothing: is there one too many, or is another one missing before it?",
            _ => message,
        };
    }

    private static string DescribeType(string type) => type.TrimEnd('.') switch
    {
        "System.Byte" => "a whole number from 0 to 255",
        "System.Int16" => "a whole number up to 32767",
        "System.Int32" or "System.Int64" or "System.UInt32" or "System.UInt64" => "a whole number",
        "System.Single" or "System.Double" => "a number",
        "System.Boolean" => "true or false",
        "System.String" => "a text in quotation marks",
        var other when other.Contains("List`1") || other.EndsWith("[]", StringComparison.Ordinal) => "a list in [ ]",
        _ => "a record in { }",
    };
}
