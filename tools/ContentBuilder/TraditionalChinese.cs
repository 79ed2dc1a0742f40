namespace Vantor.ContentBuilder;

/// <summary>Converts texts from simplified to traditional Chinese with a list of characters and words.</summary>
internal sealed class TraditionalChinese
{
    private readonly Dictionary<string, string> _words = [];
    private readonly int _longest;

    /// <param name="file">Path of the list. Each word is directly followed by its traditional form; lines that begin with # are comments.</param>
    public TraditionalChinese(string file)
    {
        foreach (var entry in File.ReadLines(file).Where(static line => !line.StartsWith('#')).SelectMany(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            var length = entry.Length / 2;
            _words[entry[..length]] = entry[length..];
            _longest = Math.Max(_longest, length);
        }
    }

    public string Convert(string text)
    {
        var known = _words.GetAlternateLookup<ReadOnlySpan<char>>();
        var converted = text.ToCharArray();
        for (var at = 0; at < text.Length;)
        {
            var length = Math.Min(_longest, text.Length - at);
            string? word;
            while (!known.TryGetValue(text.AsSpan(at, length), out word) && length > 1)
            {
                length--;
            }
            word?.CopyTo(converted.AsSpan(at));
            at += length;
        }
        return new string(converted);
    }
}
