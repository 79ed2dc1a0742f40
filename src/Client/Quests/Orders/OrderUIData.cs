using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The data of a row in the list of kingdom orders.</summary>
public sealed class OrderUIData
{
    /// <summary>Value of <see cref="EndTime"/>: the heroes are back.</summary>
    public const long Finished = -1;

    /// <summary>Value of <see cref="EndTime"/>: no heroes have been sent yet.</summary>
    public const long Waiting = 0;

    public OrderUIData(REWARD_ORDER_QUEST order, OrderQuestInfo info)
    {
        OrderData = order;
        OrderInfo = info;
        EndTime = OrderQuestSys.IsFinished(order) ? Finished : OrderQuestSys.GetEndTime(order);
    }

    /// <summary>The state of the order, as sent by the server.</summary>
    public REWARD_ORDER_QUEST OrderData { get; }

    /// <summary>The order's entry in the design tables.</summary>
    public OrderQuestInfo OrderInfo { get; }

    /// <summary>Server time in seconds at which the heroes are back, or one of <see cref="Finished"/> and <see cref="Waiting"/>.</summary>
    public long EndTime { get; }
}
