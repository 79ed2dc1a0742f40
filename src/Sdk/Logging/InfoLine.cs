using System.Runtime.CompilerServices;

namespace Vantor.SDK;

/// <summary>A line that is put together only if somebody reads it. Warnings and errors always are.</summary>
[InterpolatedStringHandler]
public ref struct InfoLine
{
    private DefaultInterpolatedStringHandler _text;

    public InfoLine(int literalLength, int formattedCount, out bool isRead)
    {
        isRead = IsRead = UniformLogger.IsLoggable(Priority.Info);
        _text = isRead ? new(literalLength, formattedCount) : default;
    }

    internal bool IsRead { get; }

    public void AppendLiteral(string text) => _text.AppendLiteral(text);

    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);

    internal string ToStringAndClear() => _text.ToStringAndClear();
}
