using BuildingMsg;

namespace Vantor.LocalServices;

/// <summary>The saved layouts of the island.</summary>
internal sealed class LayoutArea : Area
{
    public LayoutArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_LAYOUT_USE>(request => Answer(new MSG_RESP_LAYOUT_USE { RetCode = (int)Island.UseLayout(request.LayoutIdx), LayoutIdx = request.LayoutIdx }));
        On<MSG_REQUEST_LAYOUT_SAVE>(request =>
        {
            var layout = request.Data ?? new();
            Answer(new MSG_RESP_LAYOUT_SAVE { RetCode = (int)Island.SaveLayout(layout), Data = layout });
        });
        On<MSG_REQUEST_LAYOUT_COPY>(request =>
            Answer(new MSG_RESP_LAYOUT_COPY { RetCode = (int)Island.CopyLayout(request.FromIdx, request.ToIdx), FromIdx = request.FromIdx, ToIdx = request.ToIdx }));
    }

    /// <summary>Sends an answer, and also the unlocked buildings and the player's power, which the request may have changed.</summary>
    private void Answer(IMessage reply)
    {
        Send(Player.UnlockedBuildings);
        Send(reply);
        SendPower();
    }
}
