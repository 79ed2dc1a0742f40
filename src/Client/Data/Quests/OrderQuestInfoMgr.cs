namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the kingdom orders (quests on which heroes are sent), and of the prestige levels.</summary>
public sealed class OrderQuestInfoMgr
{
    public OrderQuestInfoList _OrderQuestInfoList = SchemeTable.Read<OrderQuestInfoList>();
    public OrderQuestRewardInfoList _OrderQuestRewardInfoList = SchemeTable.Read<OrderQuestRewardInfoList>();

    /// <summary>Reads the tables, then unloads the bundle that contains them to save memory.</summary>
    public OrderQuestInfoMgr() => SchemeTable.Unload();

    /// <summary>Returns a kingdom order.</summary>
    public OrderQuestInfo? GetOrderQuestInfo(int Id) => _OrderQuestInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns what the player needs for a prestige level, and which orders it offers; null if there is no such level.</summary>
    public OrderQuestRewardInfo? GetOrderQuestRewardInfo(int Lv) => _OrderQuestRewardInfoList._List.GetValueOrDefault(Lv);
}
