using Google.Protobuf;

namespace Vantor.Net;

/// <summary>
/// Requests whose answers are still to come. On a slow line the player presses again, but he doesn't mean to pay again.
/// </summary>
internal sealed class AwaitedAnswers
{
    /// <summary>Seconds after which nobody expects an answer any more: no button stays dead.</summary>
    private const double _patience = 10;

    private readonly List<(int Answer, IMessage Request, double Sent)> _requests = [];

    /// <summary>False if the same has been asked already.</summary>
    public bool Begin(int answer, IMessage request)
    {
        _requests.RemoveAll(static earlier => Time.Now - earlier.Sent > _patience);
        if (_requests.Exists(earlier => earlier.Request.Equals(request)))
        {
            return false;
        }
        _requests.Add((answer, request, Time.Now));
        return true;
    }

    /// <summary>The server answers in the order in which it was asked.</summary>
    public void End(int answer)
    {
        var first = _requests.FindIndex(request => request.Answer == answer);
        if (first >= 0)
        {
            _requests.RemoveAt(first);
        }
    }

    public void Clear() => _requests.Clear();
}
