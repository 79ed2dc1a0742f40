using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BattleEventsService
{
    /// <summary>Finds the parameters with these names, in the same order. Returns false if one of them is missing.</summary>
    public static bool GetAllRef(Dictionary<string, Ref> parameters, string[] names, out Ref[] found)
    {
        found = [.. names.Select(parameters.GetValueOrDefault).OfType<Ref>()];
        return found.Length == names.Length;
    }
}
