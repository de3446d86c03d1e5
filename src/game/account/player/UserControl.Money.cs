namespace Glimmerix.Accounts;

/// <summary>The player's currencies. Each has a paid and a free part, and the paid one is spent first.</summary>
public static partial class UserControl
{
    public static int Diamond => PaidDiamond + FreeDiamond;
    public static int RhythmPoint => PaidRhythmPoint + FreeRhythmPoint;
    public static int QuorvaCoin => PaidQuorvaCoin + FreeQuorvaCoin;
    public static int Headphone => PaidHeadphone + FreeHeadphone;

    public static int PaidDiamond
    {
        get => Me?.diamond ?? 0;
        set
        {
            Me?.diamond = value;
            Changed(BroadcastKey.UserDiamond);
        }
    }

    public static int FreeDiamond
    {
        get => Me?.freeDiamond ?? 0;
        set
        {
            Me?.freeDiamond = value;
            Changed(BroadcastKey.UserDiamond);
        }
    }

    public static int PaidRhythmPoint
    {
        get => Me?.rhythmPoint ?? 0;
        set
        {
            Me?.rhythmPoint = value;
            Changed(BroadcastKey.UserRhythmPoint);
        }
    }

    public static int FreeRhythmPoint
    {
        get => Me?.freeRhythmPoint ?? 0;
        set
        {
            Me?.freeRhythmPoint = value;
            Changed(BroadcastKey.UserRhythmPoint);
        }
    }

    public static int PaidQuorvaCoin
    {
        get => Me?.quorvaCoin ?? 0;
        set
        {
            Me?.quorvaCoin = value;
            Changed(BroadcastKey.UserQuorvaCoin);
        }
    }

    public static int FreeQuorvaCoin
    {
        get => Me?.freeQuorvaCoin ?? 0;
        set
        {
            Me?.freeQuorvaCoin = value;
            Changed(BroadcastKey.UserQuorvaCoin);
        }
    }

    public static int PaidHeadphone
    {
        get => Me?.headphone ?? 0;
        set
        {
            Me?.headphone = value;
            Changed(BroadcastKey.UserHeadphone);
            Changed(BroadcastKey.StoreUserHeadphone);
        }
    }

    public static int FreeHeadphone
    {
        get => Me?.freeHeadphone ?? 0;
        set
        {
            Me?.freeHeadphone = value;
            Changed(BroadcastKey.UserHeadphone);
            Changed(BroadcastKey.StoreUserHeadphone);
            Changed(BroadcastKey.MusicBattleUserHeadphone);
        }
    }

    // Each answers whether there was enough. If there wasn't, everything is gone: the server has taken it already.

    public static bool DecreaseDiamond(int amount)
    {
        (int free, int paid) = (FreeDiamond, PaidDiamond);
        CalcDecrease(ref amount, ref free, ref paid);
        (FreeDiamond, PaidDiamond) = (free, paid);
        return amount <= 0;
    }

    public static bool DecreaseRhythmPoint(int amount)
    {
        (int free, int paid) = (FreeRhythmPoint, PaidRhythmPoint);
        CalcDecrease(ref amount, ref free, ref paid);
        (FreeRhythmPoint, PaidRhythmPoint) = (free, paid);
        return amount <= 0;
    }

    public static bool DecreaseQuorvaCoin(int amount)
    {
        (int free, int paid) = (FreeQuorvaCoin, PaidQuorvaCoin);
        CalcDecrease(ref amount, ref free, ref paid);
        (FreeQuorvaCoin, PaidQuorvaCoin) = (free, paid);
        return amount <= 0;
    }

    public static bool DecreaseHeadphone(int amount)
    {
        (int free, int paid) = (FreeHeadphone, PaidHeadphone);
        CalcDecrease(ref amount, ref free, ref paid);
        (FreeHeadphone, PaidHeadphone) = (free, paid);
        return amount <= 0;
    }

    /// <summary>Takes an amount from the two parts, and leaves in it what they did not have.</summary>
    public static void CalcDecrease(ref int amount, ref int free, ref int paid)
    {
        Take(ref amount, ref paid);
        Take(ref amount, ref free);

        static void Take(ref int amount, ref int part)
        {
            if (part <= 0)
                return;

            int taken = Math.Min(amount, part);
            part -= taken;
            amount -= taken;
        }
    }
}
