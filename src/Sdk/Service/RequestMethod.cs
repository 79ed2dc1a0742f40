namespace Vantor.SDK;

internal enum RequestMethod
{
    POST,
    GET,

    /// <summary>No service knows it: nothing is sent.</summary>
    UPDATE,

    /// <summary>Travels as a POST, like the next.</summary>
    PUT,
    PATCH,
}
