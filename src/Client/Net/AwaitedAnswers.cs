using Google.Protobuf;

namespace Vantor.Net;

/// <summary>
/// Requests whose answers are still to come. On a slow line the player presses again, but he doesn't mean to pay again.
/// </summary>
internal sealed class AwaitedAnswers
{
    /// <summary>Seconds that an answer may take longer than those to later requests. Then it won't come: no button stays dead.</summary>
    private const double _patience = 10;

    private readonly List<(int Answer, IMessage Request, double Sent)> _requests = [];

    /// <summary>When the latest request was sent that has its answer. As long as the server answers nothing, it may have to wait itself.</summary>
    private double _answered;

    /// <summary>False if the same has been asked already.</summary>
    public bool Begin(int answer, IMessage request)
    {
        _requests.RemoveAll(earlier => earlier.Sent < _answered && Time.Now - earlier.Sent > _patience);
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
            _answered = Math.Max(_answered, _requests[first].Sent);
            _requests.RemoveAt(first);
        }
    }

    public void Clear() => _requests.Clear();
}
