using Vantor.Data.Scheme.Info.BattleEvent;

namespace Vantor.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BattleEventsService
{
    /// <summary>What is said under each name, in their order. False when one of them is missing.</summary>
    public static bool GetAllRef(Dictionary<string, Ref> parameters, string[] names, out Ref[] found)
    {
        found = [.. names.Select(parameters.GetValueOrDefault).OfType<Ref>()];
        return found.Length == names.Length;
    }
}
