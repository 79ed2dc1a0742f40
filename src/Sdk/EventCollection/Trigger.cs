namespace Vantor.SDK;

/// <summary>A reason to send what a stream has kept.</summary>
internal interface Trigger
{
    /// <summary>What it has decided last and why, for the log.</summary>
    string FlushCondition { get; }

    /// <param name="packet">What was written just now.</param>
    bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy);

    /// <summary>It was sent, for whatever reason.</summary>
    void OnFlush()
    {
    }
}
