using Google.Protobuf;

namespace Vantor.Net;

/// <summary>Requests that have not been answered yet. They aren't sent again, so that a player who clicks a button twice pays only once.</summary>
internal sealed class AwaitedAnswers
{
    /// <summary>Seconds after which an answer counts as lost, if a later request has been answered. The request can then be sent again.</summary>
    private const double _timeoutSeconds = 10;

    /// <summary>The requests, each with the message id of its answer and the game time when it was sent.</summary>
    private readonly List<(int Answer, IMessage Request, double Sent)> _requests = [];

    /// <summary>Game time at which the latest answered request was sent. Only requests from before this time can be considered lost.</summary>
    private double _lastAnsweredSendTime;

    /// <summary>Whether a request of the last ten seconds is waiting for its answer.</summary>
    public bool IsAnyRecent => _requests.Exists(static request => Time.Now - request.Sent <= _timeoutSeconds);

    /// <summary>Registers a request. Returns false if the same request is still waiting for its answer.</summary>
    /// <param name="answer">The message id of the answer.</param>
    public bool Begin(int answer, IMessage request)
    {
        _requests.RemoveAll(earlier => earlier.Sent < _lastAnsweredSendTime && Time.Now - earlier.Sent > _timeoutSeconds);
        if (_requests.Exists(earlier => earlier.Request.Equals(request)))
        {
            return false;
        }
        _requests.Add((answer, request, Time.Now));
        return true;
    }

    /// <summary>Removes the first request that expects this answer, because the server answers requests in their order.</summary>
    /// <param name="answer">The message id of the answer.</param>
    public void End(int answer)
    {
        var first = _requests.FindIndex(request => request.Answer == answer);
        if (first >= 0)
        {
            _lastAnsweredSendTime = Math.Max(_lastAnsweredSendTime, _requests[first].Sent);
            _requests.RemoveAt(first);
        }
    }

    public void Clear() => _requests.Clear();
}
