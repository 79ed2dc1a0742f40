namespace Vantor.ContentBuilder;

/// <summary>Converts texts from simplified to traditional Chinese with a list of characters and words.</summary>
internal sealed class TraditionalChinese
{
    private readonly Dictionary<string, string> _words = [];
    private readonly int _maxWordLength;

    /// <param name="file">
    /// Path of the list, whose entries are separated by spaces. An entry is a word, directly followed by its traditional form of the same length. Lines
    /// that begin with # are comments.
    /// </param>
    public TraditionalChinese(string file)
    {
        foreach (var entry in File.ReadLines(file).Where(static line => !line.StartsWith('#')).SelectMany(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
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
