namespace Glimmerix.Server;

/// <summary>The codes of the event "reject".</summary>
enum RejectCode
{
    ServerError = -100,
    DatabaseError = -101,
    BadParameters = -103,
    NotJoined = -200,
    UnknownToken = -202,
    ExpiredToken = -203,
    NotPlayableNow = -301,
    CannotJoin = -304,
    WrongStage = -400,
    NoSuchItem = -401,
    WrongItem = -402,
    UnfairPlay = -403,
}

/// <summary>Refuses one event of a socket, and also closes the socket unless told otherwise.</summary>
sealed class Rejection(RejectCode code, bool disconnects = true) : Exception(code.ToString())
{
    public RejectCode Code => code;
    public bool Disconnects => disconnects;
}
