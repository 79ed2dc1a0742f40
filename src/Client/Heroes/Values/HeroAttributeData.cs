using System.Globalization;

namespace Vantor.UI.Hero;

/// <summary>A kind of value that heroes have: its name, and how it is written. Values that are numbers can also be compared.</summary>
internal sealed class HeroAttributeData
{
    public readonly string FieldName;

    /// <summary>The text that names it.</summary>
    public readonly int FieldNameId;

    private readonly Func<HeroAttribute, double>? _number;
    private readonly string _unit = "";
    private readonly Func<HeroAttribute, string>? _words;

    public HeroAttributeData(string fieldName, int fieldNameId, Func<HeroAttribute, double> number, string unit = "")
    {
        (FieldName, FieldNameId) = (fieldName, fieldNameId);
        (_number, _unit) = (number, unit);
    }

    /// <param name="words">Null if no hero has such a value.</param>
    public HeroAttributeData(string fieldName, int fieldNameId, Func<HeroAttribute, string>? words = null)
    {
        (FieldName, FieldNameId) = (fieldName, fieldNameId);
        _words = words;
    }

    public string Of(HeroAttribute hero) => _number == null ? _words?.Invoke(hero) ?? "" : Write(_number(hero)) + _unit;

    /// <summary>"+20", "+5%" or "-5"; empty for words and for no difference. What is lost has no unit.</summary>
    public string GetAddString(HeroAttribute hero, HeroAttribute before)
    {
        var gain = _number == null ? 0 : _number(hero) - _number(before);
        return gain > 0 ? $"+{Write(gain)}{_unit}" : gain < 0 ? Write(gain) : "";
    }

    private static string Write(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);
}
