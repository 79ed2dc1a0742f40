namespace Vantor.Data.Language;

/// <summary>Converts texts from simplified to traditional Chinese with a list of characters and words.</summary>
public sealed class TraditionalChinese
{
    private readonly Dictionary<string, string> _words = [];
    private readonly int _maxWordLength;

    /// <param name="list">
    /// The list, whose entries are separated by spaces. An entry is a word, directly followed by its traditional form of the same length. Lines that begin
    /// with # are comments.
    /// </param>
    public TraditionalChinese(string list)
    {
        var lines = list.Split('\n', StringSplitOptions.TrimEntries).Where(static line => !line.StartsWith('#'));
        foreach (var entry in lines.SelectMany(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            var length = entry.Length / 2;
            _words[entry[..length]] = entry[length..];
            _maxWordLength = Math.Max(_maxWordLength, length);
        }
    }

    public string Convert(string text)
    {
        var words = _words.GetAlternateLookup<ReadOnlySpan<char>>();
        var converted = text.ToCharArray();
        for (var position = 0; position < text.Length;)
        {
            var length = Math.Min(_maxWordLength, text.Length - position);
            string? word;
            while (!words.TryGetValue(text.AsSpan(position, length), out word) && length > 1)
            {
                length--;
            }
            word?.CopyTo(converted.AsSpan(position));
            position += length;
        }
        return new string(converted);
    }
}
