using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>Base class for the areas of raids, the showdown and the Peak Arena. An area answers the client's requests about one feature.</summary>
internal abstract class ArenaArea(Session session) : SeasonalArea(session)
{
    protected abstract EM_ARENA_TYPE Kind { get; }

    /// <summary>Answers the client's question whether there are rewards for an ended day or season. By default, there are none.</summary>
    public virtual void SendPastRewards() => Send(new MSG_RESP_GET_AWARD { ArenaType = Kind });

    /// <summary>Sets the player's points as if battles had brought them.</summary>
    public abstract void SetPoints(int points);

    /// <summary>Gives back the points that the last battle has cost, or doubles the points that it has brought. Works once for each battle.</summary>
    public void ImproveLastResult()
    {
        SetPoints(Player.PointsIn(Kind) + Math.Abs(Player.LastChange));
        Player.LastChange = 0;
    }

    /// <summary>Saves the result of the last battle, so that the player can improve it by watching an advert.</summary>
    /// <param name="points">Points that a battle has brought; negative if it has cost some.</param>
    protected void SavePointsOfLastBattle(int points) => (Player.LastChange, Player.LastArena) = (points, Kind);
}
