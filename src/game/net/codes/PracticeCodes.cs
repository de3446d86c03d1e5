/*
 * Holds six two-way settings for a rehearsal; the first name in each is 0, so an unset ON/OFF
 * setting reads as ON.
 */
namespace Glimmerix.Net;

public enum Rehearsal { STANDARD, REHEARSAL }

public enum RehearsalDeck { MY, SPECIAL }

public enum RehearsalRelease { RELEASE_ON, RELEASE_OFF }

public enum RehearsalBirthday { BIRTHDAY_ON, BIRTHDAY_OFF }

public enum RehearsalSoundEffect { SE_ON, SE_OFF }

public enum RehearsalHUD { HUD_ON, HUD_OFF }
