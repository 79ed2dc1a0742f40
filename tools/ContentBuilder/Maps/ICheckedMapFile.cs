using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>A JSON file of the world map whose values must follow further rules.</summary>
internal interface ICheckedMapFile
{
    /// <summary>Finds the values that break these rules.</summary>
    IEnumerable<(TablePlace Place, string Mistake)> FindMistakes();
}
