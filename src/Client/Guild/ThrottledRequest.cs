namespace Vantor.UI.Guild;

/// <summary>A request that is sent at most once every 5 seconds, however often <see cref="SendSoon"/> is called.</summary>
public sealed class ThrottledRequest : Component
{
    private const double _secondsBetween = 5;

    private Action _send = static () => { };
    private double _nextSendTime;
    private bool _isPending;

    public void Init(Action send) => _send = send;

    /// <summary>Sends the request in the next frame or, if it was sent recently, as soon as possible.</summary>
    public void SendSoon() => _isPending = true;

    protected override void Frame()
    {
        if (_isPending && Time.Now >= _nextSendTime)
        {
            _isPending = false;
            _nextSendTime = Time.Now + _secondsBetween;
            _send();
        }
    }
}
