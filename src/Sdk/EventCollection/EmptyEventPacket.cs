namespace Vantor.SDK;

/// <summary>A packet without an event, to check whether earlier events should be sent.</summary>
internal sealed record EmptyEventPacket() : EventPacket(
    new(VantorID: "", GameId: "", UIID: "", UDID: "", ADID: ""), new(Name: "", Value: []), IP: "", Level: 0)
{
    public override int GetCount() => 0;
}
