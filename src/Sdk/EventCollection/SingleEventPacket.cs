namespace Vantor.SDK;

/// <summary>A packet with a single event.</summary>
internal sealed record SingleEventPacket(EventPacketContext Context, RawEvent RawEvent, string IP, int Level) : EventPacket(Context, RawEvent, IP, Level)
{
    public override int GetCount() => 1;
}
