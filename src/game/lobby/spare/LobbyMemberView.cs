/*
 * Holds two small lobby views that are filled from a Params record. LobbyMemberView shows a
 * member's picture with a speech bubble and raises Member when the picture is pressed; its Refresh
 * loads the picture and moves the bubble, but leaves voiceText to the caller.
 * LobbyMonthlyAchievementView puts a count on a chip.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A member who says a line in a bubble.</summary>
public sealed class LobbyMemberView : View
{
    public enum EVENT { Member }

    /// <param name="voiceBubble_X">With <paramref name="voiceBubble_Y"/>, the bubble's place from the middle of the picture.</param>
    public sealed record Params(WWWFile.DownloadPath memberPath, float voiceBubble_X, float voiceBubble_Y);

    public required RawImage memberImage;
    public required RectTransform voiceBubble;
    public required Label voiceText;

    public static LobbyMemberView Make(float size)
    {
        Label line = Text.Small(align: TextAlign.Center).Filling(16, 4, 16, 4);
        SceneObject bubble = Pieces.Shape("Bubble", Shapes.Pill, Palette.Paper).Sized(180, 48).Object.With(line);
        // Starts disabled, so no blank square is drawn before Refresh asks for the texture with
        // autoEnabled set.
        RawImage member = SceneObject.WithRect("Member").Sized(size, size).Add(new RawImage { Enabled = false });
        LobbyMemberView view = member.Object.With(bubble).Add(new LobbyMemberView
        {
            memberImage = member, voiceBubble = bubble.Rect!, voiceText = line,
        });
        member.Object.Add(new Button { TargetGraphic = member }).Raising(view, EVENT.Member);
        return view;
    }

    public void Refresh(Params p)
    {
        URLsControl.SetCdnTexture(memberImage, p.memberPath, autoEnabled: true);
        voiceBubble.AnchoredPosition = new(p.voiceBubble_X, p.voiceBubble_Y);
    }
}

/// <summary>In how many songs the player has reached the qualifying score this month.</summary>
public sealed class LobbyMonthlyAchievementView : View
{
    /// <summary>
    /// The count comes as finished text, so the caller does the formatting.
    /// </summary>
    public sealed record Params(string achievementMusicCount);

    public required Label count;

    public static LobbyMonthlyAchievementView Make()
    {
        SceneObject chip = Marks.Chip("", Palette.Good, "i-check");
        // Relies on Marks.Chip naming its label "Text". With another name, count would be null and
        // the first refresh would throw.
        return chip.Add(new LobbyMonthlyAchievementView { count = chip.FindComponent<Label>("Text")! });
    }

    public void RefreshMonthlyAchievement(Params p) => count.Text = p.achievementMusicCount;
}
