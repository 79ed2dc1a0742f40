using System.Globalization;

namespace Vantor.UI.Hero;

/// <summary>Describes a kind of hero value: its name and its format.</summary>
internal sealed class HeroAttributeData
{
    /// <summary>Number in the names of the icon and of the row in the skin, such as 12 in "GO_Att12".</summary>
    public readonly int Number;

    /// <summary>Name by which the code identifies the value. Players don't see it.</summary>
    public readonly string FieldName;

    /// <summary>Text id of the name that players see.</summary>
    public readonly int FieldNameId;

    /// <summary>Reads the value as a number; null if the value is a text, which <see cref="_text"/> reads.</summary>
    private readonly Func<HeroAttribute, double>? _value;
    private readonly string _unit = "";
    private readonly Func<HeroAttribute, string>? _text;

    public HeroAttributeData(int number, string fieldName, int fieldNameId, Func<HeroAttribute, double> value, string unit = "")
    {
        (Number, FieldName, FieldNameId) = (number, fieldName, fieldNameId);
        (_value, _unit) = (value, unit);
    }

    /// <param name="text">Returns the value as a text. Null if the row of this value always stays empty.</param>
    public HeroAttributeData(int number, string fieldName, int fieldNameId, Func<HeroAttribute, string>? text = null)
    {
        (Number, FieldName, FieldNameId) = (number, fieldName, fieldNameId);
        _text = text;
    }

    /// <summary>Returns a hero's value as it is shown, with its unit.</summary>
    public string FormatValue(HeroAttribute hero) => _value == null ? _text?.Invoke(hero) ?? "" : FormatNumber(_value(hero)) + _unit;

    /// <summary>Returns the difference as "+20", "+5%" or "-5"; empty for texts and equal values. Losses have no unit.</summary>
    public string GetAddString(HeroAttribute hero, HeroAttribute before)
    {
        var gain = _value == null ? 0 : _value(hero) - _value(before);
        return gain switch
        {
            > 0 => $"+{FormatNumber(gain)}{_unit}",
            < 0 => FormatNumber(gain),
            _ => "",
        };
    }

    private static string FormatNumber(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);
}
