using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>A JSON file of the world map whose values must follow rules that their types can't express.</summary>
internal interface ICheckedMapFile
{
    /// <summary>Finds the values that break these rules.</summary>
    IEnumerable<(TablePlace Place, string Mistake)> FindMistakes();
}
