using Vantor.Data.Scheme;

namespace Vantor.DevTools.Dungeons;

/// <summary>Changes to what stands in a dungeon.</summary>
internal static class Edits
{
    /// <summary>A field that was only looked at, or in which nothing can be read, changes nothing.</summary>
    public static void Change<T>(T record, Action<T> change) where T : class
    {
        var before = TableJson.Line(record);
        change(record);
        if (TableJson.Line(record) != before)
        {
            Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>(true);
        }
    }
}
