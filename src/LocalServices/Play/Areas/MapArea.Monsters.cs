namespace Vantor.LocalServices;

/// <content>The monsters that the player sees, and the people whom they besiege.</content>
internal sealed partial class MapArea
{
    /// <summary>The last message to the client about each monster or besieged person, by id.</summary>
    private Dictionary<ulong, IMessage> _sentUnits = [];

    private IEnumerable<MapUnit> UnitsInView => _map.Monsters.All.Where(unit => IsInView(new ST_MAP_POINT { X = unit.Cell.X, Y = unit.Cell.Y }));

    private void ShowUnits(MSG_RESP_MAP_VIEW_DETAIL_INFO view)
    {
        _sentUnits.Clear();
        foreach (var unit in UnitsInView)
        {
            unit.Show(view);
            _sentUnits[unit.Id] = unit.Tell();
        }
    }

    private void TellUnits()
    {
        var told = _sentUnits;
        _sentUnits = [];
        foreach (var unit in UnitsInView)
        {
            var news = unit.Tell();
            _sentUnits[unit.Id] = news;
            if (!news.Equals(told.GetValueOrDefault(unit.Id)))
            {
                Send(news);
            }
        }
    }
}
