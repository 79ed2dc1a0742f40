namespace Vantor.LocalServices;

/// <content>The part of MapArea that shows the player the monsters, and the NPCs whom monsters besiege.</content>
internal sealed partial class MapArea
{
    /// <summary>The last message to the client about each monster or besieged NPC, by id.</summary>
    private Dictionary<ulong, IMessage> _sentUnits = [];

    private IEnumerable<MapNpc> UnitsInView => _map.Monsters.All.Where(unit => IsInView(new ST_MAP_POINT { X = unit.Cell.X, Y = unit.Cell.Y }));

    /// <summary>Adds the monsters and besieged NPCs in view to the answer.</summary>
    private void AddUnits(MSG_RESP_MAP_VIEW_DETAIL_INFO reply)
    {
        _sentUnits.Clear();
        foreach (var unit in UnitsInView)
        {
            unit.AddToMessage(reply);
            _sentUnits[unit.Id] = unit.DescribeState();
        }
    }

    /// <summary>Sends the monsters and besieged NPCs in view that have changed.</summary>
    private void SendChangedUnits()
    {
        var earlier = _sentUnits;
        _sentUnits = [];
        foreach (var unit in UnitsInView)
        {
            var message = unit.DescribeState();
            _sentUnits[unit.Id] = message;
            if (!message.Equals(earlier.GetValueOrDefault(unit.Id)))
            {
                Send(message);
            }
        }
    }
}
