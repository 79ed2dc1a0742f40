namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>How often the player has done what quests count, by the kind of quest step.</summary>
    public Dictionary<int, int> Deeds { get; set; } = [];

    /// <summary>For quests that begin anew: how far their count was when they did.</summary>
    public Dictionary<int, int> QuestsBegunAt { get; set; } = [];

    /// <summary>The table may go on behind it some day.</summary>
    public int LastMainQuest { get; set; }

    internal void Note(Goal deed, int times = 1) => Deeds[(int)deed] = Deeds.GetValueOrDefault((int)deed) + times;
}
