using System.Runtime.CompilerServices;

namespace Vantor.SDK;

/// <summary>An interpolated text for the log. It is only built if messages of the level Info are logged.</summary>
[InterpolatedStringHandler]
public ref struct InfoLine
{
    private DefaultInterpolatedStringHandler _text;

    public InfoLine(int literalLength, int formattedCount, out bool isEnabled)
    {
        isEnabled = IsEnabled = UniformLogger.IsLoggable(Priority.Info);
        _text = isEnabled ? new(literalLength, formattedCount) : default;
    }

    internal bool IsEnabled { get; }

    public void AppendLiteral(string text) => _text.AppendLiteral(text);

    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);

    internal string ToStringAndClear() => _text.ToStringAndClear();
}
