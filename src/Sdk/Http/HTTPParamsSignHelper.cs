namespace Vantor.SDK;

/// <summary>Signs parameters in the order of their names, as the services for incident reports and feedback require.</summary>
internal abstract class HTTPParamsSignHelper
{
    /// <param name="isEncode">Whether values are URL-encoded before they are signed.</param>
    public string SignByOrderAsc(IEnumerable<KeyValuePair<string, string>> parameters, bool isEncode = false)
    {
        var raw = BuildOrderSignDatas(parameters, isEncode);
        UniformLogger.Info(nameof(HTTPParamsSignHelper), $"RAW:{raw}");
        var signature = Sign(raw);
        UniformLogger.Info(nameof(HTTPParamsSignHelper), $"Sign:{signature}");
        return signature;
    }

    /// <summary>Returns the text to sign, such as "a=1&amp;b=2".</summary>
    /// <inheritdoc cref="SignByOrderAsc"/>
    public static string BuildOrderSignDatas(IEnumerable<KeyValuePair<string, string>> parameters, bool isEncode = false) =>
        string.Join('&', Sort(parameters).Select(pair => BuildKeyValue(pair.Key, pair.Value, isEncode)));

    protected abstract string Sign(string rawData);

    private static string BuildKeyValue(string key, string value, bool isEncode) => $"{key}={(isEncode ? URLEncodeHelper.EscapeData(value, isUpper: true) : value)}";

    /// <summary>
    /// Sorts the parameters by name. If one name begins with another, the two keep their order. The services use the same algorithm, so it can't be
    /// replaced.
    /// </summary>
    private static KeyValuePair<string, string>[] Sort(IEnumerable<KeyValuePair<string, string>> parameters)
    {
        var sorted = parameters.ToArray();
        for (var last = sorted.Length - 1; last > 0; last--)
        {
            for (var i = 0; i < last; i++)
            {
                if (CompareString(sorted[i].Key, sorted[i + 1].Key))
                {
                    (sorted[i], sorted[i + 1]) = (sorted[i + 1], sorted[i]);
                }
            }
        }
        return sorted;
    }

    /// <summary>Whether the two names must be swapped.</summary>
    private static bool CompareString(string name, string next)
    {
        var length = Math.Min(name.Length, next.Length);
        return string.CompareOrdinal(name, 0, next, 0, length) > 0;
    }
}
