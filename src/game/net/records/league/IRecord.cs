namespace Glimmerix.Net;

/// <summary>A ranking row that remembers its last score.</summary>
public interface IUpdatedAt
{
    long updatedAt { get; }
}

/// <summary>A player's five best songs of a league week.</summary>
public interface IRecord
{
    short music1ID { get; }
    int score1 { get; }
    short music2ID { get; }
    int score2 { get; }
    short music3ID { get; }
    int score3 { get; }
    short music4ID { get; }
    int score4 { get; }
    short music5ID { get; }
    int score5 { get; }
}

/// <summary>A player's eight best songs of an arena week.</summary>
public interface IArenaRecord : IRecord
{
    short music6ID { get; }
    int score6 { get; }
    short music7ID { get; }
    int score7 { get; }
    short music8ID { get; }
    int score8 { get; }
}
