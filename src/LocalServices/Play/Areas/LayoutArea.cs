using BuildingMsg;

namespace Vantor.LocalServices;

/// <summary>The saved layouts of the base.</summary>
internal sealed class LayoutArea : Area
{
    public LayoutArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_LAYOUT_USE>(request =>
        {
            var refusal = Home.UseLayout(request.LayoutIdx);
            Send(Player.UnlockedBuildings); // with it the core may have taken on another look
            Send(new MSG_RESP_LAYOUT_USE { RetCode = (int)refusal, LayoutIdx = request.LayoutIdx });
            TellPower();
        });
        On<MSG_REQUEST_LAYOUT_SAVE>(request =>
        {
            var layout = request.Data ?? new();
            Send(new MSG_RESP_LAYOUT_SAVE { RetCode = (int)Home.SaveLayout(layout), Data = layout });
            TellPower();
        });
        On<MSG_REQUEST_LAYOUT_COPY>(request =>
        {
            Send(new MSG_RESP_LAYOUT_COPY { RetCode = (int)Home.CopyLayout(request.FromIdx, request.ToIdx), FromIdx = request.FromIdx, ToIdx = request.ToIdx });
            TellPower();
        });
    }
}
