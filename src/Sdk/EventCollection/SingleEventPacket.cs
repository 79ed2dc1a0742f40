namespace Vantor.SDK;

/// <summary>A packet with a single event.</summary>
/// <param name="IP">The device's IP address, as the server sees it; empty if it is unknown.</param>
/// <param name="Level">Importance of the event, from 0 to 9; 9 is the most important.</param>
internal sealed record SingleEventPacket(EventPacketContext Context, RawEvent RawEvent, string IP, int Level) : EventPacket(Context, RawEvent, IP, Level)
{
    public override int GetCount() => 1;
}
