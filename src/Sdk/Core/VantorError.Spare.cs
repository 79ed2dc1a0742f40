using System.Globalization;

namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial record VantorError
{
    /// <summary>What the player can do about the error; empty if nothing is suggested.</summary>
    public string Suggestion { get; init; } = "";

    /// <summary>Returns the code as a number; 0 if it isn't a number, as with some services.</summary>
    public int GetCodeInteger()
    {
        if (!int.TryParse(Code, CultureInfo.InvariantCulture, out var number))
        {
            UniformLogger.Warn(nameof(VantorError), $"{Code} is no number");
        }
        return number;
    }
}
