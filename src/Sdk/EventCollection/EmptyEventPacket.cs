namespace Vantor.SDK;

/// <summary>Nothing was written: it is only time to look whether earlier events are to be sent.</summary>
internal sealed record EmptyEventPacket() : EventPacket(new("", "", "", "", ""), new("", []), "", 0)
{
    public override int GetCount() => 0;
}
