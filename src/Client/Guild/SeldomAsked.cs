namespace Vantor.UI.Guild;

/// <summary>A request that is sent at most once every few seconds, however often <see cref="Ask"/> is called.</summary>
public sealed class SeldomAsked : Component
{
    private const double _interval = 5;

    private Action _ask = static () => { };
    private double _next;
    private bool _isWanted;

    public void Init(Action ask) => _ask = ask;

    public void Ask() => _isWanted = true;

    protected override void Frame()
    {
        if (_isWanted && Time.Now >= _next)
        {
            _isWanted = false;
            _next = Time.Now + _interval;
            _ask();
        }
    }
}
