namespace Vantor.SDK;

/// <summary>A packet without an event. It is used to send earlier events that are due.</summary>
internal sealed record EmptyEventPacket() : EventPacket(
    new(VantorID: "", GameId: "", UIID: "", UDID: "", ADID: ""), new(Name: "", Value: []), IP: "", Level: 0)
{
    public override int GetCount() => 0;
}
