namespace Vantor.SDK;

internal sealed record SingleEventPacket(EventPacketContext Context, RawEvent RawEvent, string IP, int Level) : EventPacket(Context, RawEvent, IP, Level)
{
    public override int GetCount() => 1;
}
